# The bowl's time is 0 but the server still lists it: the client asks once, not every second.
start 640x960
state level=30
enter
received SceLuckCounterList
answer SceCornucopiaLoad SseCornucopiaLoad lv=0
answer SceCornucopiaLoad SseCornucopiaLoad lv=0
answer SceCornucopiaLoad SseCornucopiaLoad lv=0
answer SceCornucopiaLoad SseCornucopiaLoad lv=0
answer SceCornucopiaLoad SseCornucopiaLoad lv=0
tap btn_lunjian
received SceLuckCounterList
received SceCornucopiaLoad
# The first tick asks for the activities again, and the new page for its state.
received SceLuckCounterList
received SceCornucopiaLoad
wait 4
received no SceLuckCounterList

# It asks again after half a minute, and not at all from behind another screen.
wait 28
received SceLuckCounterList
wait 1
tap btn_shouye
until Shouye
pass 90
received no SceLuckCounterList
tap btn_lunjian
received SceLuckCounterList
