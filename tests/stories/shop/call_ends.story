# A call that could not be paid is not offered again by a hero who comes from elsewhere.
start 640x960
state level=30 cash=100 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009}]
enter
feature SHOW_SHOPHERO
until HeroTab
wait 1.5
refuse SceRoleInvite 2012
tap btn_high
received SceRoleInvite
wait 1
tab GreatSoldierTab
until foot.value_txt 50
wait 4
tap zhao_btn
received SceActiveReward
until RecallWindow.btn_right 关闭
expect RecallWindow.btn_left 武将列表
