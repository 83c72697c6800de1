# Stones add up to a new step before they are spent; then unworn weapons are sold, after a question for good ones.
start 768x1024
enter
feature SHOW_QIANG_HUA
until Zhuangbei
tap tab_wuqi
wait 1
tap EquipItem[0].refinBtn
until EquipRefin
expect expBar 0 / 400
expect no cancleBtn
wait 1
tap item5
tap item5
tap item5
expect improveMc 1阶
expect expBar 50 / 1200
expect item5.num 1
shot chosen.png
tap cancleBtn
until expBar 0 / 400
expect item5.num 4
tap item5
tap item5
tap item1
tap item5
tap goBtn
received SceEquipStrengthUp itemlist=[{itemindex=210088 count=1} {itemindex=210092 count=3}]
until RefinResultWindow
wait 1
expect jie 1阶
shot refined.png
tap sureBtn
expect expBar 60 / 1200
expect item5.num 1
tap btn_close
until Zhuangbei
wait 0.5
expect EquipItem[0].jie 1阶

tap btn_sell
until SellScene
expect SelectItem[0].tf_name 雌雄双股剑
wait 1
tap SelectItem[0]
tap SelectItem[1]
tap SelectItem[2]
tap SelectItem[1]
expect tf_count 已选2件，可得银两
shot sell.png
tap ok_btn
until AlertWindow
tap AlertWindow.btn_left
wait 1
expect tf_count 已选2件，可得银两
refuse SceCardSell 3002
tap SelectItem[0]
tap ok_btn
received SceCardSell
wait 1
expect tf_count 已选1件，可得银两
tap ok_btn
until tf_count 已选0件，可得银两
expect SelectItem[1].tf_name 铁脊蛇矛
expect no SelectItem[2]
agree
tap ok_btn
until Zhuangbei
