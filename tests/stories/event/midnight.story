# The game stays open on the activities from noon to noon: visit, meals, gate runs, draws and goals are the new day's.
start 640x960
state level=14 vip=2 gold=120000 newtaskstate=false arranges=[{position=1 rid=110017} {position=2 rid=110009}]
enter
tap btn_7day
until DayItem[0].todayMc
expect DayItem[0].tf_day 第4天
tab EnergyTab
tap btn_eat
until tf_timeTips1 吃过了
tab DailyGiftTab
tap DailyGiftTab.btn
until tf_canbaicishu 3/5
tab BattleTab
tap btn_start
until BuffSelect
tap btn_atk
until RoundTab
tap msg_1.btn_fight
until skipBtn
tap skipBtn
until BattleResult
tap btn_close
until BloodFinishWindow
wait 1
tap close_btn
until tf_wenben_1 今日已闯关1次，还可闯关2次
tab ChuHanTab
tap find_btn
until RewardInfoWindow
tap closeBtn
until num_txt 今日还可开启4次

pass 86400
until num_txt 今日还可开启5次
drag icons 400 0
wait 1
tap IconItem[1]
until tf_timeTips1 开吃啦
tap IconItem[2]
tap DailyGiftTab.btn
until tf_canbaicishu 4/5
tap IconItem[4]
until tf_wenben_1 今日已闯关0次，还可闯关3次
tap btn_shouye
tap btn_7day
until DayItem[0].tf_day 第5天
expect DayItem[0].todayMc
