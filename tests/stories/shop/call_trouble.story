# A call costs what the screen shows, after a refusal, a late answer and a lost line too.
start 640x960
state cash=150
enter
feature SHOW_SHOPHERO
until free_medium 免费
wait 1
refuse SceRoleInvite 2012
tap btn_medium
received SceRoleInvite type=100 advance=false
wait 2
expect free_medium
silent SceRoleInvite
tap btn_medium
received SceRoleInvite type=100 advance=false
pass 20
expect free_medium
agree

# The hero comes after all, when the player has left: the free call is used up, and no other is offered.
tap btn_shouye
wait 1
request SceRoleInvite type=100 advance=false
received SceRoleInvite
until RecallWindow.btn_left 武将列表
agree
feature SHOW_SHOPHERO
until cash_medium.tf 100

# The line is lost with a paid call on its way; it is not sent a second time.
wait 1
silent SceRoleInvite
tap btn_medium
received SceRoleInvite type=100 advance=true
cut
wait 1
request SceShopItems
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
wait 1
received no SceRoleInvite
agree
expect cash_medium.tf 100
expect firstMc1
tap btn_medium
received SceRoleInvite type=100 advance=true
until RecallWindow.btn_left 继续征召
agree
