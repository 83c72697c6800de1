# A young lord on the first road: the next task calls him, a win opens the one behind it.
start 640x960
state level=6 vip=3 power=1 cash=10 tasks=[{tid=190001 star=3} {tid=190002 star=3 counter=10} {tid=190003 star=3} {tid=190004 star=1} {tid=190005 star=0}] taskgroup=[]
enter
tap btn_jianghu
until TaskScene
wait 1
shot road.png
expect TaskItem[2].tf_renwuming 青州解围
expect TaskItem[3].tf_renwuming 夜袭贼营

# The one behind it is only announced.
tap TaskItem[3].btn
wait 1
received no SceTaskDo
tap TaskItem[2].btn
until BattleScene
until BattleResult
wait 1
tap btn_close
until RewardInfoWindow
wait 1
tap btn_right
until TaskItem[3].tf_renwuming 夜袭贼营
agree

# Without energy the next fight waits; its story can be read.
tap TaskItem[3].btn
received SceTaskDo tid=190005
until QuickBuyWindow.tf_title 体力不足
received no SceTaskDo
tap QuickBuyWindow.btn_close
tap TaskItem[3].click_mc
until tf_mission_name 夜袭贼营
expect tf_tiaozhancishu 0 / 10
expect no go
tap btn_close

# The fights of the day are used up; more of them cost ingots.
drag TaskItem[2].click_mc 0 600
wait 1
tap TaskItem[1].btn
until tf_word_2 主公，今日已挑战10次，此战役每日可挑战10次。VIP3以上可花费10元宝增加挑战次数。
shot limit.png
tap btn_chongzhi
until tf_yuanbao 0
received SceTaskBuy tid=190002
tap TaskItem[1].click_mc
until tf_tiaozhancishu 0 / 10
