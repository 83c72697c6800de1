# A newcomer who taps anywhere, loses his line on the way and then follows the light comes to the end.
start 640x960
newcomer
state guildstep=12 name=刘备 roles=[{rid=110098 level=1 life=3000 attack=900 defence=300 intelligence=900}] arranges=[{position=2 rid=110098}]
enter
wander 100 2
cut
wander 100 3
follow
received SceGuideStep guildstep=0
