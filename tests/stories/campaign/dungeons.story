# Dungeons open by the calendar; today two of the three are closed. The player comes back to them after a fight.
start 768x1024
state level=25 power=5
enter
tap btn_jianghu
until TaskScene
tap label2
until ActiveTaskItem
wait 1
shot dungeons.png
expect tf_time 距关闭：11:59:53
expect ActiveTaskItem[0].tf_count 剩余次数：2
tap ActiveTaskItem[0].btn
until BattleResult
wait 1
tap btn_close
until RewardInfoWindow
wait 1
tap btn_right
until ActiveTaskItem[0].tf_count 剩余次数：1
agree
tap TaskChainItem[1]
wait 1
tap ActiveTaskItem[0].btn
until TextTip 副本还未开启
tap label3
wait 1
tap label1
until TaskItem

# The bar leads to the chapters from the other tabs as well.
tap label2
until ActiveTaskItem
wait 1
tap btn_jianghu
until TaskItem
