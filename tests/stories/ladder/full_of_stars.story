# A lord holds 200 general stars at most: a sweep must have room for all its bosses, a fight may be the one more.
start 640x960
state level=18 cards=[]
answer SceBossLoad SseBossData boss=[{id=410001 star=3 counter=1} {id=410002 star=3 counter=1} {id=410003 counter=3}]
enter
give 570014 198
tap btn_jianghu
until TaskScene
tap label3
until sao_btn.tf 扫荡
wait 1
refuse SceBossBatchDo 1006
tap sao_btn
received SceBossBatchDo

give 570014 1
wait 1
tap sao_btn
until TextTip 将星数量达到上限，快去升级将星吧！
received no SceBossBatchDo
until no TextTip

give 570014 1
refuse SceBossDo 1006
tap battle_btn
received SceBossDo id=410003

give 570014 1
wait 1
tap battle_btn
until TextTip 将星数量达到上限，快去升级将星吧！
received no SceBossDo
