# A first fight must be watched: nobody knows yet how it ends.
start 640x960
state vip=0 level=12 tasks=[{tid=190001}] arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
answer SceTaskDo SseTaskDo tid=190001 first3star=true dropitems=[210013] dropcnts=[2] arrangerole=[{rid=110001 level=40 exp=50 maxexp=100}] battle={a1=[{position=1 rid=110001 xue=1000} {position=2 rid=110008 xue=1000}] a2=[{position=2 rid=110104 xue=900}] roundspre1=[{side=true position=1 sid=150032}] rounds=[{side=true position=2 stype=3 round=0 damage=[{side=false position=2}]} {side=false position=2 sid=150004 round=0 damage=[{side=true position=1 damage=-300 hit=1} {side=true position=2 damage=-400 hit=1}]} {side=true position=2 stype=1 round=1 damage=[{side=false position=2 damage=-900 hit=1 crit=1}]}] result={star=3 xp=120 rolexp=300 gold=2400}}
request SceTaskDo tid=190001
until fight_startBg
expect no UIBottom
until words_ico_first
expect fight_round.tf 第1/10回合
expect no skipBtn
tap BattleScene
tap skipBtn
expect TextTip 战况未明
until skillMcInfo
wait 0.8
shot skill.png
until fight_round.tf 第2/10回合

# The seal comes when the number of the blow has gone.
until words_ico_failed
expect no damage_jianhao
until BattleResult
wait 3
expect tf_rounds 2
expect hero_1.tf_lv LV.40
expect hero_2.expMc.tf_exp +300
expect firstWin
shot won.png

# Again, from the beginning; now it may be skipped.
tap btn_replay
until skipBtn
expect no words_ico_failed
tap skipBtn
until BattleResult
tap btn_close
expect Shouye
expect UIBottom
expect RewardInfoWindow
