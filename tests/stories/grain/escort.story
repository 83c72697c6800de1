# A better cart is called, blessed and sent out; it climbs the road and arrives.
start 640x960
enter
feature SHOW_GRAINTAB
until GrainTab
until tf_trans 今日押粮剩余：3次
wait 1
shot page.png
tap btn_enter
until GrainRoad
wait 2
shot road.png
tap btn_start
until GrainSelectCar
wait 1
shot choice.png
answer SceGrainSelectBase SseGrainSelectBase result=0 type=2
expect tf_gold 8000
tap GrainSelectCar.btn_refresh
until no tf_gold 8000
tap btn_call
until AlertWindow
tap AlertWindow.btn_chongzhi
received SceGrainVipBuy type=5
wait 1
expect no btn_call
tap btn_bless
until AlertWindow
tap AlertWindow.btn_chongzhi
until tf_buff 5%
wait 1
tap GrainSelectCar.btn_start
received SceGrainBegin
until tf_transTime
expect tf_transCount 今日押粮剩余：2次
pass 600
shot halfway.png
tap btn_buff
until AlertWindow
tap AlertWindow.btn_chongzhi
wait 1
shot harvest.png
pass 2000
until btn_start 开始押运

# What is paid for now belongs to the second cart, though nobody has asked about the first one since.
tap btn_start
until GrainSelectCar
wait 0.5
tap btn_call
until AlertWindow
tap AlertWindow.btn_chongzhi
until tf_time 00:40:00
wait 0.5
tap GrainSelectCar.btn_start
until tf_transTime 00:39:50
tap btn_refresh
wait 1
agree
