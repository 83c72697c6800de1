# A newcomer who taps anywhere, is refused on the way and then follows the light comes to the end.
start 640x960
newcomer
state guildstep=12 name=刘备 roles=[{rid=110098 level=1 life=3000 attack=900 defence=300 intelligence=900}] arranges=[{position=2 rid=110098}]
enter
refuse SceTaskDo 4003
refuse SceArrangeRole 2010
wander 200 1
follow
received SceGuideStep guildstep=0
