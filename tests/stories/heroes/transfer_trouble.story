# After a lost line the preview is whole again.
start 640x960
enter
feature SHOW_HERO
until HeroItem
wait 0.5
tap HeroItem[1].btn_chuangong
until ChuanGong
tap xianji
until SelectTab
wait 0.4
tap HeroItem[0]
tap btn_ok
until previewMc.tf_dan 3
received SceRoleTransPreView
received SceRoleTransferPre
cut
wait 1
request SceLoadRole
wait 10
received SceRoleTransferPre
expect previewMc.tf_break 1
expect previewMc.tf_dan 3
tap NoticeInfoWindow.btn_close

# A result that comes after the player has left is no result of the next hero.
silent SceRoleTransfer
tap btn_chuangong
wait 16
tap btn_close
until Dizi
push SseRoleTransfer result=0 rolesrc={rid=110012} roledst={rid=110008 level=26}
wait 0.5
tap HeroItem[0].btn_chuangong
until ChuanGong
expect no resultMc
push SseRoleTransfer result=0 rolesrc={rid=110017} roledst={rid=110008 level=26}
wait 0.5
expect no resultMc
