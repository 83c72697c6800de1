# At midnight an open grain road has the new day's escorts and raids, also below a window.
start 640x960
state level=40
pass 42900
enter
answer SceGrainData SseGrainData item=[{id=1 stage=1 time=1200 gold=8000}] playerdata={transcount=0 snatchcount=0}
feature SHOW_GRAINTAB
until tf_trans 今日押粮剩余：0次
wait 0.5
tap btn_enter
until GrainRoad
tap btn_start
until GrainSelectCar
pass 400
expect GrainSelectCar
until tf_snatchCount 今日劫粮剩余：5次
