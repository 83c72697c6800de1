# A weapon is enhanced, first once, then until the silver runs out; then refined; what is left over is sold.
start 640x960
enter
tap shouyeBtn_2
until Zhuangbei
expect EquipItem[0].tf_owner 装备于关羽
tap tab_wuqi
wait 1
shot list.png
tap EquipItem[0].level_btn
until EquipLevel
expect qiang_hua_qian.tf_zaici_zhiqian_lv 6
wait 0.5
tap level_btn
received SceCardUpgrade
until upgrade_normal
expect qiang_hua_hou.tf_zhiqian_lv 6
expect qiang_hua_hou.tf_zhihou_lv 7
expect level_btn 继续强化
shot enhance.png
tap auto_levelup
until TextTip 银两不足
expect about.tf_item_lv 36
tap cancel_btn
until Zhuangbei
expect EquipItem[0].tf_lv 36
