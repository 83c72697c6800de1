# A hero's own skill is upgraded from the formation; the reply comes before the card.
start 640x960
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap skill1
until InfoWindow
tap InfoWindow.btn_left
until SkillUpgrade
expect about.tf_lv 1级
tap skill_1
until SkillSelect
wait 1
tap SelectSkillItem[0]
tap btn_ok
wait 0.5
answer SceCardUpgrade SseCardUpgrade result=0 id=1001 level=2 feed=[1035]
tap level_btn
received SceCardUpgrade id=1001
until tf_chenggong_shibai 升级成功！
expect about.tf_lv 2
push SseCardUpdate cards=[{id=1001 cid=150038 type=1 level=2 skillstrenth=999}]
until tf_qiang_zhihou 999
tap cancel_btn
until ZhenXing
expect skill1.tf_num 2
