# Who closes the new hero's window as soon as its button shows is led on all the same.
start 640x960
newcomer
state guildstep=15 name=刘备 roles=[{rid=110098 level=1 life=3000 attack=900 defence=300 intelligence=900}] arranges=[{position=2 rid=110098}] tasks=[{tid=190001 star=3} {tid=190002}]
enter
until tf_wenben 独木难支，请到【集市】招募武将。
wait 0.5
tap btn_jishi
until tf_wenben 今日有名将慕名而来，快请他出山！
wait 0.5
tap btn_high
until RecallWindow.btn_right
wait 0.3
tap RecallWindow.btn_right
until tf_wenben 新将已到，请回【主页】安排他上阵。
