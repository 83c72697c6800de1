# Another player's cart is raided; after the fight the road lies open and the loot is told.
start 1080x2400
enter
feature SHOW_GRAINTAB
until tf_trans 今日押粮剩余：3次
received SceGrainData
wait 0.5
tap btn_enter
until GrainRoad
wait 1
shot road_tall.png
tap GrainCar[0]
until CarInfoWindow
wait 1
shot cart.png

# The road stays live beside the window: another cart fills it anew.
expect CarInfoWindow.tf_name 鲁逊
tap GrainCar[9]
until CarInfoWindow.tf_name 陆仲谋
tap GrainCar[0]
until CarInfoWindow.tf_name 鲁逊
wait 1
tap btn_snatch
until BattleScene
until skipBtn
give 200007 1
wait 11
tap skipBtn
until BattleResult
wait 2
tap BattleResult.btn_close
until GrainRoad
until SimpleAlertWindow.tf_info 劫粮成功！获得银两1760，声望2。
wait 1
shot loot.png
received no SceGrainData
tap SimpleAlertWindow.btn_close

# No raid is offered until the wait for the next one has been paid off.
tap GrainCar[0]
until CarInfoWindow
expect no btn_snatch
wait 0.5
tap CarInfoWindow.btn_close
tap btn_speed
until AlertWindow
tap AlertWindow.btn_chongzhi
received SceGrainCoolDown
until no speedMc
tap GrainCar[0]
until btn_snatch
agree
