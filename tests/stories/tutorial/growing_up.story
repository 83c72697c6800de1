# A new lord has no past, and each feature is there for him when he reaches its level.
start 640x960
newcomer
state guildstep=0 name=刘备 guide=[{type=1 flag=true} {type=2 flag=true} {type=3 flag=true} {type=4 flag=true} {type=5 flag=true} {type=7 flag=true}]
state roles=[{rid=110033 level=1 maxexp=60 life=1366 attack=245 defence=146 intelligence=123} {rid=110010 level=1 maxexp=60 life=1366 attack=245 defence=146 intelligence=123} {rid=110017 level=1 maxexp=60 life=1078 attack=195 defence=115 intelligence=97}]
state arranges=[{position=1 rid=110010} {position=2 rid=110033}]

# His first day: one card to turn over, one stamp, one letter.
call
until LoginGiftWindowNew
wait 1.5
shot first_day.png
expect mark1
expect no mark2
tap LoginGiftWindowNew.btn_close
tap back[4]
until LoginGiftWindow.btn_close 关闭
tap LoginGiftWindow.btn_close
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close
expect btn_chuanshu.youjian_jiaobiao.num 1

# The first day's gift has to be earned: five wins, a visit, three heroes in the field.
tap btn_7day
until DayItem[0].tf_progress 达成目标：0/3
expect no DayItem[0].getMc
tap btn_shouye
rise 6
until LevelUpWindow
wait 1
expect tf_yuanbao 50
expect tf_yinliang 4000
tap LevelUpWindow.btn_high
feature SHOW_EMPTYARRANGE
until PicItem.btn
wait 0.5
tap PicItem.btn
tap HeroItem[0].bg
tap btn_ok
received SceArrangeRole
feature SHOW_BAI_TIE
until tf_canbaicishu 0/5
wait 1
tap DailyGiftTab.btn
until tf_canbaicishu 1/5
tap btn_jianghu
tap TaskItem[0].battle_btn
until BattleResult
tap btn_close
until RewardInfoWindow
tap btn_right
tap TaskItem[0].battle_btn
until BattleResult
tap btn_close
until RewardInfoWindow
tap btn_right
tap TaskItem[0].battle_btn
until BattleResult
tap btn_close
until RewardInfoWindow
tap btn_right
tap TaskItem[0].battle_btn
until BattleResult
tap btn_close
until RewardInfoWindow
tap btn_right
tap TaskItem[0].battle_btn
until BattleResult
tap btn_close
until RewardInfoWindow
tap btn_right
tap btn_shouye
tap btn_7day
until DayItem[0].tf_progress 达成目标：3/3
tap DayItem[0].btn_claim
until tf_word_2 恭喜您领取奖励成功！
tap btn_chongzhi
agree

feature SHOW_MI_CE
until SecretItem[0].tf_name_txt 固本培元
expect secret_hint 主公达到15级，可习得秘策【坚壁清野】

# He begins last in the ranks, among his like. A win pays, and so does the time.
feature SHOW_ZHENG_TAO
until tf_rank 60
expect tf_totalScore 0
wait 1
expect tf_yinliang 23000
shot newcomer_ranks.png
tap RankPlayerItem[2].btn_fight
until BattleResult
wait 1
tap btn_close
until tf_rank 59
expect tf_yinliang 23360
agree
wait 600
tap RankUserItem.btn_refresh
until tf_totalScore 170

tap btn_shouye
rise 16
until LevelUpWindow
wait 1
tap LevelUpWindow.btn_high
feature SHOW_MI_CE
until SecretItem[1].tf_name_txt 坚壁清野
feature SHOW_JIANGXINGLU
until name_txt 程远志
expect tf_count 剩余次数：3
wait 1
shot first_boss.png
tap battle_btn
received SceBossDo id=410001
until BattleScene
