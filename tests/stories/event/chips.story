# A missing chip is taken from another player; with all of them the skill is made.
start 640x960
state level=30 cash=500 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009}]
enter
tab SkillTab 150028
wait 0.5
expect tf_skill 辕门射戟
expect no canpian_2
expect canpian_5.SkillChipIcon.tf 戟
shot skill.png
tap btn_make
until TextTip 拼合需要集齐每种残章各一个
received no SceFragCompose
tap canpian_5
until BookFightListItem
received SceFragUser fragment=200013
expect no EventScene
wait 0.5
shot holders.png
drag _mask 0 -300
wait 1
tap btn_jixu.btn
received SceFragUser fragment=200013

# Without any act, the fight is over at once.
answer SceFragFight SseFragFight fragment=200013 result=0 report={result={star=3}}
until BookFightListItem
tap BookFightListItem[0].btn_tiaozhan
received SceFragFight fragment=200013
until RewardInfoWindow
tap closeBtn
wait 0.5
answer SceFragFight SseFragFight result=0 report={result={star=1}}
tap BookFightListItem[0].btn_tiaozhan
until TextTip 对方战败后立即逃之夭夭，未能获得残章
wait 1
answer SceFragFight SseFragFight result=0 report={result={star=0}}
tap BookFightListItem[0].btn_tiaozhan
until TextTip 夺取残章失败
wait 1

# A fight that is played leads back to the page.
tap BookFightListItem[0].btn_tiaozhan
until skipBtn
tap skipBtn
until BattleResult
wait 2
tap BattleResult.btn_close
until tf_skill 辕门射戟
expect no BookFightTab
agree

# With every chip the skill is made, and the activities are asked for again.
tab SkillTab 150028
push SseFragmentUpdate fragment=[{type=200013 count=1}]
until canpian_5.numMc 1
answer SceLuckCounterList SseLuckCounterList activity=[{type=17}]
answer SceFragCompose SseFragCompose id=230003 result=0
tap btn_make
received SceFragCompose id=230003
until RewardInfoWindow
expect RewardInfoWindow.tf_name [辕门射戟]
tap closeBtn
until IconItem[1].tf 招财
