# A campaign of the world trend is fought; ten fights are settled at once; fifty need more warrants.
start 640x960
state level=12 cash=400 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tab WorldTrendTab
until tf_has 60
expect tab1 黄巾余孽
expect mark1
expect no mark2
wait 1
shot trend.png
tap btn_fight
received SceBattleActiveWorld nId=1 count=1
until skipBtn
tap skipBtn
until BattleResult
wait 2
wait 1
tap BattleResult.btn_close
wait 1
tab WorldTrendTab
until tf_has 59
wait 1
tap btn_fight10
received SceBattleActiveWorld nId=1 count=10
until tf_has 49
wait 1
shot spoils.png
tap btn_ok
wait 0.5
tap tab2
expect tf_need 2个
tap btn_fight50
received no SceBattleActiveWorld
until QuickBuyWindow
agree
tap QuickBuyWindow.btn_close

# A campaign that the server does not list has no tab.
push SseLoadActiveWorld activeworld=[{id=1 spendid=210045 spendcnt=1} {id=2 spendid=210045 spendcnt=2}]
wait 0.5
expect tab2
expect no tab3
