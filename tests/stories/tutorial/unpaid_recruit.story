# The recruit cannot be paid: the guide points at nothing else, and the game is the player's.
start 640x960
newcomer
state guildstep=15 name=刘备 cash=0 timeInvite3=2000000000 roles=[{rid=110098 level=1 life=3000 attack=900 defence=300 intelligence=900}] arranges=[{position=2 rid=110098}] tasks=[{tid=190001 star=3} {tid=190002}]
enter
until tf_wenben 独木难支，请到【集市】招募武将。
wait 0.5
tap btn_jishi
until tf_wenben 今日有名将慕名而来，快请他出山！
wait 0.5
tap btn_high
tap btn_left
wait 13
tap btn_jianghu
wait 1
expect no tf_wenben
tap TaskItem[1].click_mc
until TaskInfoWindow
