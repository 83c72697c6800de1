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

# A refused player hears it after as many attempts, and may try again; so may one whose line is cut at the gate.
answer login SseAuthState pass=false
answer login SseAuthState pass=false
answer login SseAuthState pass=false
call
wait 8
expect WaitingWindow
until TextTip 报告主公，网络出现问题啦
silent SceInit
call
received SceInit
cut
wait 1
enter
