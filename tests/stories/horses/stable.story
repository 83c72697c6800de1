# A horse grows by itself until the souls run out; a refusal stops it.
start 640x960
enter
feature SHOW_HORSELIST
until HorseListScene
expect HorseItem[0].tf_owner 装备于关羽
wait 1
shot list.png
tap HorseItem[0].level_btn
until HorseUpgrade
expect no resultMc
expect tf_need 40
refuse SceCardUpgrade 1004
wait 1
tap btn_upgradeAuto
received SceCardUpgrade
wait 1
received no SceCardUpgrade
tap btn_upgradeAuto
until TextTip 兽魂不足
expect tf_lv_bf 3
expect tf_lv_af 4
shot upgraded.png
agree
wait 1
tap btn_exit
until HorseListScene
expect HorseItem[0].tf_lv 4
