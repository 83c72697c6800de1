# From home to a hero, and ten trainings.
start 640x960
enter
tap shouyeBtn_1
until Dizi
expect HeroItem[0].tf_name 关羽
expect HeroItem[0].tf_team 已上阵
expect HeroItem[0].tf_attack 846
wait 1
shot heroes.png
tap HeroItem[0].btn_peiyang
until PeiYang
expect title 培养武将
expect attack.tf_new 846
expect means.tf_qianli 345
expect means.tf_dan 86
wait 1
shot select.png
tap mode2
answer SceRoleTrain SseRoleTrain result=0 rid=110001 attack=30 defence=-2
tap btn_peiyang
received SceRoleTrain rid=110001 times=10 advance=false
until title 武将培养
expect attack.tf_old 846
expect attack.tf_new 876
expect attack.tf_change +30
expect defence.tf_change -2
expect life.tf_new 6895
expect means.tf_qianli 317
wait 1
shot result.png

# It waits for the player, also while he looks elsewhere.
tap btn_back
until Dizi
wait 0.5
tap HeroItem[1].btn_peiyang
until title 培养武将
expect tf_name 赵云
tap btn_close
until Dizi
wait 0.5
tap HeroItem[0].btn_peiyang
until title 武将培养
expect attack.tf_change +30

# Taking it brings what the server says.
answer SceRoleTrainAccept SseRoleTrainAccept result=0 rid=110001 role={rid=110001 level=28 life=6895 attack=876 defence=654 intelligence=329 qianli=317}
tap btn_accept
received SceRoleTrainAccept accept=true
until title 培养武将
expect attack.tf_new 876
expect defence.tf_new 654
expect means.tf_qianli 317

# Leaving it takes effect at once.
answer SceRoleTrain SseRoleTrain result=0 rid=110001 attack=-7
tap btn_peiyang
until attack.tf_change -7
silent SceRoleTrainAccept
tap btn_reject
until title 培养武将
received SceRoleTrainAccept accept=false
expect attack.tf_new 876
