# Too few pills come before too few ingots; the server may refuse as well.
start 640x1136
enter
state cash=5
feature SHOW_HERO
until Dizi
wait 0.5
tap HeroItem[0].btn_peiyang
until PeiYang
push SseUpdateUser cash=5
wait 1
tap mode4
tap btn_peiyang
until AlertWindow
tap AlertWindow.btn_left
push SseInventoryUpdate inventory=[{id=2 index=210004 counter=9}]
tap btn_peiyang
until TextTip 培养丹不足！
tap mode1
refuse SceRoleTrain 2009
tap btn_peiyang
until TextTip 潜力不足
expect title 培养武将

# An answer that comes late belongs to the hero for whom it was asked.
silent SceRoleTrain
tap btn_peiyang
expect WaitingWindow
wait 16
expect no WaitingWindow
tap btn_back
until Dizi
wait 0.5
tap HeroItem[1].btn_peiyang
until tf_name 赵云
push SseRoleTrain result=0 attack=5
wait 0.5
expect title 培养武将
tap btn_back
until Dizi
wait 0.5
tap HeroItem[0].btn_peiyang
until attack.tf_change +5
tap btn_reject
until title 培养武将

# A lost line brings the state anew; the screen goes on with it.
cut
state roles=[{rid=110001 level=29 life=4000 attack=999 defence=400 intelligence=330 qianli=50}]
wait 1
tap btn_peiyang
until attack.tf_new 999
expect tf_lv 29
expect means.tf_qianli 50
