# A missing chip is taken from another player; with all of them the skill is made.
start 640x960
state level=30 cash=500
enter
tap btn_lunjian
until IconItem
drag icons -500 0
drag icons -500 0
drag icons -500 0
wait 1
tap IconItem[5]
until SkillTab
wait 0.5
expect tf_skill 辕门射戟
expect no canpian_2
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
