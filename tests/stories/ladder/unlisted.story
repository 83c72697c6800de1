# The login brought no boss: the ladder asks when it is opened. A chain without cards has nobody to fight.
start 640x960
state level=18
answer SceBossLoad SseBossData
enter
received SceBossLoad
tap btn_jianghu
until TaskScene
answer SceBossLoad SseBossData boss=[{id=410001 star=3 counter=1} {id=410002 star=3} {id=410003 star=3} {id=410004 star=3} {id=410005 star=3}]
tap label3
until name_txt 程远志
received SceBossLoad
wait 1
tap TaskChainItem[1]
wait 1
expect no BossItem
expect no name_txt
tap battle_btn
wait 1
received no SceBossDo
received no SceBossLoad
