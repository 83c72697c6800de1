# What each day brings: its bonuses, a meal, a visit, and gifts for new levels.
start 640x960
state level=30 cash=500
enter
tap btn_lunjian
received SceLevelRewardList
until todayMc
expect tf_today 今日（星期三）福利
expect tf_next_title 演武日
wait 1
shot week.png
tap weekInfo
until NoticeInfoWindow
tap btn_close
until no NoticeInfoWindow

drag pages -400 0
until EnergyTab
wait 1
expect tf_timeTips1 开吃啦
shot meal.png
tap btn_eat
received SceTimePower id=1
until tf_timeTips1 吃过了
expect no btn_eat

tap IconItem[2]
expect tf_canbaicishu 2/5
tap DailyGiftTab.btn
until tf_canbaicishu 3/5
wait 5
shot visit.png
tap DailyGiftTab.btn
until TextTip 您今日已经拜帖过了，请明日再来
received SceFormal
received no SceFormal

tap IconItem[3]
tap GiftItem[4].btn_get
until TextTip 等级不够，快去升级！
received no SceLevelReward
tap GiftItem[1].btn_get
received SceLevelReward level=2
until GiftItem[1].taken
agree
wait 4
shot gifts.png

# The page stays while another scene is shown, and asks for nothing again.
tap btn_shouye
until Shouye
received SceLevelRewardList
tap btn_lunjian
until GiftItem
received no SceLevelRewardList

# A way that leads to a page finds it in the new list, wherever it stands there.
tap btn_shouye
until Shouye
push SseUpdateUser level=31
wait 3
answer SceLuckCounterList SseLuckCounterList activity=[{type=14} {type=9} {type=2}]
feature SHOW_BAI_TIE
received SceLevelRewardList
until IconItem[3].tf 参拜
wait 1
tap DailyGiftTab.btn
until TextTip 您今日已经拜帖过了，请明日再来

# Words in place of a soul leave no mark behind.
answer SceLuckEncount SseLuckEncount reward={daycount=1 maxday=5 itemid=340104}
codes
tab DailyGiftTab
until rewardItem.ghostIcon
answer SceFormal SseFormal day=2 maxday=5 remark=680101
tap DailyGiftTab.btn
until tf_canbaicishu 2/5
expect no rewardItem.ghostIcon
