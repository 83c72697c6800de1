# The souls held are always the server's count: a failure adds none to what was pushed meanwhile.
start 640x960
state rolesouls=[{rid=340001 counter=38}]
enter
feature SHOW_ZHAO_MU
until GhostItem
tap GhostItem[0].btn
until tf_have 38
silent SceRoleBreak
tap btn_break
received SceRoleBreak
push SseRoleUpdate rolesouls=[{rid=340001 counter=8}]
wait 16
tap btn_break
until TextTip 魂魄数量不足！
received no SceRoleBreak

# A stack that a new login state lacks is empty.
state rolesouls=[{rid=340003 counter=1}]
cut
wait 1
request SceLoadRole
until tf_have 0
