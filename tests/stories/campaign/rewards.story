# A chapter with three stars everywhere pays once, and leads on to the next one.
start 640x1136
state level=20 vip=6 power=12 cash=100 tasks=[{tid=190001 star=3} {tid=190002 star=3} {tid=190003 star=3} {tid=190004 star=3} {tid=190005 star=3} {tid=190006 star=3} {tid=190007 star=3} {tid=190008 star=0}] taskgroup=[]
enter
tap btn_jianghu
until tf_renwuming 阳城遇伏
tap TaskChainItem[0]
wait 1
tap TaskItem[0].click_mc
until tf_mission_name 涿县募兵

# Ten fights at once, and then a wait that ingots end.
expect go 闯10次
tap go
until BattleBatResultWindow
wait 1
tap btn_close
wait 0.5
expect tf_tiaozhancishu 10 / 10
expect time
shot swept.png
tap btn_close
tap TaskItem[1].click_mc
until go 闯2次
tap go
until tf_word_2 是否花费2元宝，立即清除冷却时间？
tap btn_chongzhi
until tf_yuanbao 98
expect no time
agree
tap btn_close

# Of a row that has left the list but for its edge the edge can be tapped.
wait 1
drag TaskItem[1].click_mc 0 -226
wait 1
tap TaskItem[0].click_mc
until tf_mission_name 涿县募兵
tap btn_close
wait 1

drag TaskItem[2].click_mc 0 -700
wait 1
drag TaskItem[2].click_mc 0 -700
wait 1
shot reward.png
tap eat_mc
until tf_tili 12/50
received SceTaskGroupReward gid=180001
# Once taken it is dull.
wait 0.5
tap jixu_chognbo
until tf_renwuming 阳城遇伏
