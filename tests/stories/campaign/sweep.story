# What the sweep's button does depends on the lord's VIP level.
start 640x960
state level=30 vip=0 power=30 tasks=[{tid=190001 star=3} {tid=190002 star=0}] taskgroup=[]
enter
tap btn_jianghu
until TaskScene
wait 1
tap TaskChainItem[1]
until TextTip 暂时无法查看！
tap TaskItem[0].click_mc
until go
wait 1
tap go
until tf_word_2 成为VIP1，开启连闯功能
wait 1
tap btn_left

# VIP 1 to 5 wait; the time stays when it has run out.
lord vip=5
answer SceTaskBAT SseTaskBAT tid=190001 cdtime=20
wait 1
tap go
until BattleBatResultWindow
received SceTaskBAT tid=190001
wait 1
tap BattleBatResultWindow.btn_close
wait 1
tap go
until tf_word_2 当前连闯在冷却中，达到VIP6可花费元宝清空连闯冷却。
wait 1
tap btn_left
received no SceTaskBAT
until time 00:00:00

# VIP 12 never does.
push SseTaskBAT tid=190001 cdtime=600
until BattleBatResultWindow
wait 1
tap BattleBatResultWindow.btn_close
lord vip=12
until no time
wait 1
tap go
received SceTaskBAT tid=190001

# What a fight dropped is seen at its row's right end.
until BattleItem[0].drop2
expect no BattleItem[0].drop1
shot dropped.png
