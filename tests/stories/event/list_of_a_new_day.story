# At midnight the list of activities changes: the player stays at his page.
start 640x960
state level=30 arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
tab SkillTab 150028
wait 0.5
expect tf_skill 辕门射戟
answer SceLuckCounterList SseLuckCounterList activity=[{type=1} {type=2} {type=5}]
pass 43300
until IconItem.xuanzhongkuang
expect tf_skill 辕门射戟
