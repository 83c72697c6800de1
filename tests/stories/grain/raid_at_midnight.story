# The pages are built anew below the open road: after the next raid the loot is told above it.
start 640x960
enter
pass 43000
feature SHOW_GRAINTAB
until tf_trans 今日押粮剩余：3次
wait 0.5
tap btn_enter
until GrainRoad
wait 1
pass 240
received SceLevelRewardList
tap GrainCar[0]
until CarInfoWindow
wait 1
tap btn_snatch
until skipBtn
wait 11
tap skipBtn
until BattleResult
wait 2
tap BattleResult.btn_close
until GrainRoad
wait 1
expect SimpleAlertWindow
tap SimpleAlertWindow.btn_close
wait 1
tap btn_exit
until tf_snatch 今日劫粮剩余：4次
