# At midnight the list of activities changes: the player stays at his page, or at its place when it is gone.
start 640x960
state level=30 arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
tab SkillTab 150028
wait 0.5
expect tf_skill 辕门射戟
answer SceLuckCounterList SseLuckCounterList activity=[{type=1} {type=2} {type=5}]
pass 86400
until IconItem.xuanzhongkuang
expect tf_skill 辕门射戟
drag icons 600 0
wait 1
tap IconItem[3]
until WorldTrendTab
wait 1
answer SceLuckCounterList SseLuckCounterList activity=[{type=1} {type=2} {type=4}]
pass 86400
until HomePage
