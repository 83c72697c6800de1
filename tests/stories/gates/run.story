# A run through five gates, with a buff on the way.
start 640x960
state level=16 vip=2 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tab BattleTab
until tf_wenben_1 今日已闯关0次，还可闯关3次
expect tf_rank 未上榜
wait 0.5
shot home.png
tap btn_rank
until RankWindow
wait 1
shot ranking.png
tap btn_ok
until no RankWindow

# It begins with yesterday's reward.
tap btn_start
until BuffSelect
expect tf_buff 加成10%
wait 0.5
shot opening.png
tap btn_atk
until RoundTab
expect tf_atk 10%
expect msg_1.tf_xingxing 3
wait 0.5
shot opponents.png

tap msg_3.btn_fight
received SceBloodBattle diffcult=1
until skipBtn
tap skipBtn
until BloodBattleResult
expect tf_buff 再过2关可选择属性加成
expect tf_reward 再过4关可领取奖励
wait 2
shot won.png
tap btn_close
until RoundTab
expect tf_level 1
tap msg_3.btn_fight
until skipBtn
tap skipBtn
until BloodBattleResult
tap btn_close
until RoundTab
tap msg_3.btn_fight
until skipBtn
tap skipBtn
until BloodBattleResult
tap btn_close

# Stars buy strength; what costs too much does nothing.
until BuffSelectTab
wait 0.5
shot offers.png
tap btn_select3
received no SceBloodBuyBuff
tap btn_select1
until RoundTab
expect tf_def 3%
tap msg_3.btn_fight
until skipBtn
tap skipBtn
until BloodBattleResult
tap btn_close
until RoundTab
tap msg_3.btn_fight
until skipBtn
tap skipBtn
until BloodBattleResult
tap btn_close
until RewardTab
expect daoju_ui
expect tf_num_1 7500
wait 0.5
shot reward.png
tap btn_continue
until RoundTab
