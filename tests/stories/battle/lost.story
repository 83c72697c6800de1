# A defeat tells how long each hero stood, on a tall screen; what was asked for comes after it.
start 640x1136
state level=12 arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
answer SceTaskDo SseTaskDo tid=190001 battle={a1=[{position=1 rid=110001 xue=1000} {position=2 rid=110008 xue=1000}] a2=[{position=2 rid=110104 xue=5000 isshen=true}] rounds=[{side=false position=2 sid=150004 round=2 damage=[{side=true position=1 damage=-1200 hit=1 crit=1} {side=true position=2 damage=-400 hit=1}]}] result={star=0}}
request SceTaskDo tid=190001
until skillMcInfo
wait 2.5
shot effect.png
until BattleResult
expect hero_1.tf_failInfo 第3回合阵亡
expect hero_2.tf_failInfo 10回合内未胜
wait 1
shot lost.png
tap btn_active
expect no BattleResult
