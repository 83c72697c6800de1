# Two weak heroes at the hardest gate: the run is over, and the page starts over.
start 640x960
state level=14 vip=2 arranges=[{position=1 rid=110017} {position=2 rid=110009}]
enter
tab BattleTab
wait 1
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
expect tf_levelResult 主公此次共闯过0关
wait 1
shot finish.png
tap close_btn
until HomePage
expect tf_wenben_1 今日已闯关1次，还可闯关2次
