# A hero whom nobody had comes out of the light.
start 640x960
state cash=1000 rolesouls=[{rid=340003 counter=60} {rid=340001 counter=7}]
enter
feature SHOW_ZHAO_MU
until GhostItem
tap GhostItem[0].btn
until RecallWindow
until pinjiMc
wait 0.3
shot light.png
wait 2
expect RecallWindow.tf_name 曹操
shot hero.png
tap btn_left
until HeroItem

# Souls of one who is here already; then the wheel turns, and a great call may follow.
answer SceRoleInvite SseRoleInvite result=0 type=10000 rolesoul={rid=340001 counter=17} soullist=[{itemid=340006 itemcnt=2} {itemid=340008 itemcnt=1} {itemid=340010 itemcnt=3} {itemid=340033 itemcnt=2} {itemid=340039 itemcnt=1} {itemid=340005 itemcnt=2}] rand=2
request SceRoleInvite type=10000 advance=true
until RecallWindow
until pinjiMc
expect tf_shuoming 已有该武将，自动转化为魂魄：10
expect no btn_right
until soulPanel
wait 0.7
shot wheel.png
until no soulPanel
expect extraSoul.tf_info 黄忠（乙）魂魄 × 1+2
wait 0.4
shot prize.png
tap btn_left
until GhostItem

# "继续征召" repeats the call of the market: the first was free, the next is paid.
feature SHOW_SHOPHERO
until Shop
wait 1
tap btn_low
received SceRoleInvite type=10 advance=false
until RecallWindow.btn_left 继续征召
tap RecallWindow.btn_left
received SceRoleInvite type=10 advance=true
until RecallWindow.btn_right
