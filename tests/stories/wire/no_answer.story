# A game server that takes the call and says nothing: three attempts, then a word to the player.
start 640x960
silent login
silent login
silent login
call
wait 25
expect no TextTip
wait 6
expect TextTip 报告主公，网络出现问题啦
expect no WaitingWindow
