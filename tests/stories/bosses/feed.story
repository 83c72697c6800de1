# What the others do in a busy fight: every attack is shown, and the ranking can be read while it changes.
start 640x960
state level=30
enter
tab WorldBossTab 1
until btn_start
answer SceActiveWorldBossEnter SseActiveWorldBossEnter type=1 maxlife=1000 curlife=1000
tap btn_start
until tf_hp 1000/1000
push SseActiveWorldBossBroadcast type=1 level=30 name=甲 roleid=110001 blood=100 attcount=1 life=900
push SseActiveWorldBossBroadcast type=1 level=30 name=乙 roleid=110008 blood=100 attcount=1 life=800
push SseActiveWorldBossBroadcast type=1 level=30 name=丙 roleid=110009 blood=100 attcount=1 life=700
push SseActiveWorldBossBroadcast type=1 level=30 name=丁 roleid=110033 blood=100 attcount=1 life=600
until tf_hp 900/1000
until tf_hp 800/1000
until tf_hp 700/1000
until tf_hp 600/1000

push SseActiveWorldBossRank type=1 list=[{level=30 name=将1 blood=2000 uid=1} {level=30 name=将2 blood=1900 uid=2} {level=30 name=将3 blood=1800 uid=3} {level=30 name=将4 blood=1700 uid=4} {level=30 name=将5 blood=1600 uid=5} {level=30 name=将6 blood=1500 uid=6} {level=30 name=将7 blood=1400 uid=7} {level=30 name=将8 blood=1300 uid=8} {level=30 name=将9 blood=1200 uid=9} {level=30 name=将10 blood=1100 uid=10} {level=30 name=将11 blood=1000 uid=11} {level=30 name=将12 blood=900 uid=12}]
until HurtRankItem[0].tf_name 1.将1
drag rankMask 0 -170
wait 1
expect no HurtRankItem[0].tf_name 1.将1
push SseActiveWorldBossRank type=1 list=[{level=30 name=将1 blood=2000 uid=1} {level=30 name=将2 blood=1900 uid=2} {level=30 name=将3 blood=1800 uid=3} {level=30 name=将4 blood=1700 uid=4} {level=30 name=将5 blood=1600 uid=5} {level=30 name=将6 blood=1500 uid=6} {level=30 name=将7 blood=1400 uid=7} {level=30 name=将8 blood=1300 uid=8} {level=30 name=将9 blood=1200 uid=9} {level=30 name=将10 blood=1100 uid=10} {level=30 name=将11 blood=1000 uid=11} {level=30 name=将12 blood=900 uid=12}]
wait 1
expect HurtRankItem
expect no HurtRankItem[0].tf_name 1.将1

# The next fight begins with nothing of this one.
tap btn_exit
until btn_start
wait 1
silent SceActiveWorldBossEnter
tap btn_start
until WorldBossBattle
expect no HurtRankItem
expect tf_hurtRank
expect no tf_hp
expect no bossMc
expect no btn_attack
