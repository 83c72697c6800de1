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

# After stays that ran, one that arrives ended is asked for at once: by the list, or else by the page.
wait 1
silent SceActiveGiftLoad
push SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 lefttime=600} {stageid=3 roleid=110002 lefttime=0}]
wait 0.1
expect WaitingWindow
push SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 lefttime=600}]
wait 1
tap MeinvGiftWindow.btn_close
silent SceActiveGiftLoad
push SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 lefttime=0}]
wait 0.1
expect WaitingWindow
