# The first recharge counts twice: a small tier offers the largest one beside it. Its chest waits in the bag.
start 640x1136
state vip=0 rechargedata={first=false total=0 need=50}
enter
feature SHOW_CHONGZHI
until RechargeWindow
expect dec_txt 再充值50元宝，即可成为VIP1
expect PayHead
expect PayItem[0].symbol.tf ¥
expect PayItem[0].tf_number_1 448
wait 1
shot recharge.png
drag PayItem[0] 0 -300
wait 1
tap PayItem[5].btn
until ShouChongWindow.tf_number_2 10360
expect ShouChongWindow.btn_close 充6
wait 1
shot first.png
tap ShouChongWindow.btn_close
until get_btn
asked pay_qh.card amount=600
expect no ShouChongWindow
wait 1
drag PayItem[2] 0 300
wait 1
tap get_btn
until tf_title 获得物品
expect no PayHead
wait 1
tap btn_ok
wait 1
tap PayItem[2].btn
wait 2
expect no ShouChongWindow
asked pay_qh.card amount=6800
tap btn_vip
until VipInfoWindow
