# Midnight passes during a raid: the road that opens again after it has the new day's raids.
start 640x960
pass 43000
enter
feature SHOW_GRAINTAB
until tf_snatch 今日劫粮剩余：5次
received SceGrainData
wait 0.5
tap btn_enter
until GrainRoad
wait 1
tap GrainCar[0]
until CarInfoWindow
wait 1
tap btn_snatch
until skipBtn
pass 240
until BattleResult
wait 1
tap BattleResult.btn_close
until GrainRoad
wait 1
received SceGrainData
received no SceGrainData
tap SimpleAlertWindow.btn_close
expect tf_snatchCount 今日劫粮剩余：5次
