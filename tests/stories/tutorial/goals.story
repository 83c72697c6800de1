# The goals of the first week: today's are looked at, yesterday's are claimed, the first day's are over.
start 640x960
state level=12 vip=0 newtaskstate=false
enter
tap btn_7day
until DayItem[3].tf_progress 达成目标：0/3
received SceNewPlayerTaskList
received SceNewPlayerTask
expect DayItem[0].getMc
expect no DayItem[0].btn_claim
expect DayItem[1].tf_progress 达成目标：3/3
expect DayItem[2].tf_progress 已过期
wait 0.5
shot days.png

tap DayItem[2].btn_claim
until tf_word_2 主公，此日目标已过期。VIP2或等级达到30级的主公可以补领奖励，是否前往充值？
tap btn_left
tap DayItem[1].btn_claim
until tf_word_2 恭喜您领取奖励成功！
received SceNewPlayerTaskGift taskid=760002
agree
tap btn_chongzhi
until TaskItem[0].daily_desc 战役获胜5次
wait 0.5
shot goals.png

# A goal tells what it takes, once, and leads there. The rows below make room.
tap TaskItem[0].bg_mc
until tf_info 在战役中获胜，每胜一次计一次。
tap DayItem[0].ground
wait 0.5
expect no TaskItem
expect DayItem[1].getMc
shot claimed.png
tap DayItem[2].ground
until TaskItem[0]
tap TaskItem[1].btn_go
until Wugong
