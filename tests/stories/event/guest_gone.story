# While the server keeps saying that a beauty's stay is over, page and list together ask once in ten seconds.
start 640x960
enter
answer SceLuckCounterList SseLuckCounterList activity=[{type=8}]
tap btn_lunjian
until todayMc
answer SceActiveGiftLoad SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 ownname="赵云" lefttime=6}]
answer SceActiveGiftLoad SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 ownname="赵云" lefttime=0}]
tap IconItem[1]
received SceActiveGiftLoad
tap btn_showList
until MeiGiftItem.tip_2 还将停留：00:01
received no SceActiveGiftLoad
received SceActiveGiftLoad
wait 9
received no SceActiveGiftLoad
wait 2
received SceActiveGiftLoad
