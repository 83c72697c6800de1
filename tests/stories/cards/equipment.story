# A weapon is enhanced, once by hand and then until the silver runs out; every way leads back to it.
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
answer SceCardUpgrade SseCardUpgrade result=0 id=1013 level=9
tap level_btn
received SceCardUpgrade id=1013
until upgrade_super
expect num_mc 连升3级
expect qiang_hua_hou.tf_zhiqian_lv 6
expect qiang_hua_hou.tf_zhihou_lv 9
shot enhance.png
expect level_btn 继续强化

# The player ends a run, a refusal does, and an empty purse.
wait 2
tap auto_levelup
until level_btn 停止
wait 0.5
tap level_btn
until level_btn 继续强化
wait 0.5
refuse SceCardUpgrade 1004
tap auto_levelup
wait 1
expect level_btn 继续强化
tap auto_levelup
until TextTip 银两不足
agree
wait 1
tap cancel_btn
until Zhuangbei
expect EquipItem[0].tf_name 龙胆亮银枪
