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

# The card's new values come after the reply.
push SseCardUpdate cards=[{id=1013 cid=130007 type=0 level=9 levelgold=777 curstat={attack=250} upstat={attack=262}}]
until qiang_hua_hou.tf_zhihou_shuju 250
expect qiang_hua_hou.tf_zhiqian_shuju 193
expect qiang_hua_hou.needMoney_txt 777

# A refusal ends a run, and so does an empty purse.
wait 2
refuse SceCardUpgrade 1004
tap auto_levelup
wait 1
received SceCardUpgrade
wait 1
received no SceCardUpgrade
tap auto_levelup
until TextTip 银两不足
agree
wait 1
tap cancel_btn
until Zhuangbei
expect EquipItem[0].tf_name 龙胆亮银枪
