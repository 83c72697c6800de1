# A campaign of the world trend is fought; ten more are settled at once; fifty would need more warrants.
start 640x960
state level=30 cash=400 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tap btn_lunjian
until IconItem[5]
tap IconItem[5]
until tf_has 60
expect tab1 黄巾余孽
expect mark1
expect no mark2
wait 1
shot trend.png
tap btn_fight
received SceBattleActiveWorld nId=1 count=1
until BattleScene
push SseUpdateVip vip=1
wait 12
tap btn_skip
until BattleResult
tap BattleResult.btn_close
wait 1
shot won.png

# The others cost more.
tap tab2
expect tf_need 每次讨伐消耗2个
