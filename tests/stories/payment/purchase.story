# The store is asked for the price that the player saw, to the fen, and the ingots come.
web payItems.xml <items><item itemId="a" salePrice="19.9"/><item itemId="b" salePrice="30"/><item itemId="free"/></items>
start
enter
expect tf_yuanbao 1288
buy a
until PracticeStore
shot purchase.png
wait 2
asked pay_qh.card amount=1990 itemId=a
buy b
wait 2
asked pay_qh.card amount=3000

# Without a price nothing is bought.
buy free
until TextTip 网络连接出现问题，请重试
expect no PracticeStore
wait 3
buy unknown
until TextTip 网络连接出现问题，请重试

# While the store's card is up, a second tier waits for another tap, also when the finger was there before.
wait 2
feature SHOW_CHONGZHI
until RechargeWindow
wait 1
drag PayItem[1].btn 0 0 hold
buy b
expect PracticeStore
lift
wait 10
expect no PracticeStore
tap btn_vip
until VipInfoWindow
