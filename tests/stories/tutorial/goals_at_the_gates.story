# Two kinds of goals lead to the gates, from level 11 on.
start 640x960
state level=10 newtaskstate=false guide=[{type=2 flag=true} {type=7 flag=true}]
enter
answer SceNewPlayerTaskList SseNewPlayerTaskList days=0 task=[{id=1 task=[0 0 0 0 0 0 0 0 0 0 0 0 1 0 0 0 5]}]
tap btn_7day
until TaskItem[1].btn_go
wait 1
tap TaskItem[1].btn_go
until TextTip 该功能11级开放，先去打战役磨练自己吧
expect NewPlayerTaskScene

rise 11
until LevelUpWindow
wait 1
tap LevelUpWindow.btn_high
wait 1
tap TaskItem[1].btn_go
until BattleTab

tap btn_shouye
tap btn_7day
wait 1
tap TaskItem[0].btn_go
until BattleTab
