# The goals of the first week: today's are looked at, yesterday's are claimed, the first day's are over.
# Rows are counted as they are seen.
start 640x960
state level=12 vip=0 newtaskstate=false
enter
tap btn_7day
until DayItem[0].todayMc
expect DayItem[0].tf_progress 达成目标：0/3
received SceNewPlayerTaskList
received SceNewPlayerTask
# Today's are open, and stay so when the player comes back.
until TaskItem[0].btn_go
wait 0.5
shot today.png
tap btn_shouye
tap btn_7day
wait 1
tap DayItem[0].reward2
expect InfoWindow.tf_lv 80
tap InfoWindow.btn_close
expect TaskItem[0].btn_go
tap DayItem[0].ground
until no TaskItem
drag DayItem[1] 0 400
wait 1
drag DayItem[1] 0 400
wait 1
expect DayItem[0].getMc
expect no DayItem[0].btn_claim
expect DayItem[1].tf_progress 达成目标：3/3
expect DayItem[2].tf_progress 已过期
shot days.png

tap DayItem[2].btn_claim
until tf_word_2 主公，此日目标已过期。VIP2或等级达到30级的主公可以补领奖励，是否前往充值？
tap btn_left
tap DayItem[0].ground
until TaskItem[0].daily_desc 战役获胜5次

# A goal tells what it takes, once. The rows below make room.
tap TaskItem[0].bg_mc
until tf_info 在战役中获胜，每胜一次计一次。
shot goals.png
tap DayItem[0].ground
until no TaskItem

# A claim opens and closes nothing.
tap DayItem[1].btn_claim
until tf_word_2 恭喜您领取奖励成功！
received SceNewPlayerTaskGift taskid=760002
agree
tap btn_chongzhi
wait 0.5
expect no TaskItem
expect DayItem[1].getMc
tap DayItem[2].ground
until TaskItem[0]
tap TaskItem[1].btn_go
until Wugong

# Tomorrow another row is today's.
tap btn_shouye
pass 43260
tap btn_7day
until DayItem[0].tf_day 第5天
expect DayItem[0].todayMc
expect no DayItem[0].tf_remainTime 剩余时间：00:00:00
