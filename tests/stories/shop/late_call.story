# Two calls are under way at once, a free one and a paid one: each answer is booked as its own call was sent.
start 640x960
state cash=1000 invitecount1=0
enter
feature SHOW_SHOPHERO
until free_medium 免费
wait 1
silent SceRoleInvite
tap btn_medium
received SceRoleInvite type=100 advance=false
pass 20
silent SceRoleInvite
tap btn_low
received SceRoleInvite type=10 advance=true
push SseRoleInvite type=100 result=0
until cash_medium.tf 100
expect firstMc1
