# News that opens by itself is not lost when a fight or another answer changes the screen a moment later.
start 640x960
state level=25 exp=999 maxExp=1000 cash=100
enter

# The server tells the new level just before the report: its window comes after the fight and its drop.
tap btn_jianghu
until TaskScene
tap label2
until ActiveTaskItem
wait 1
tap ActiveTaskItem[0].btn
until BattleResult
wait 2
tap BattleResult.btn_close
until RewardInfoWindow
wait 1
expect no LevelUpWindow
tap RewardInfoWindow.btn_right
until LevelUpWindow
wait 1

# Others wait their turn through the next fight; what the player has closed stays closed.
tap LevelUpWindow.btn_high
push SseGetNewHorse cards={id=9003 cid=530003 type=2 level=1}
push SseLeagueWarScoreList type=2 list=[{id=9 leaguename=西凉铁骑 score=900 boxcount=12}]
until WindowEnd
request SceBossDo id=410004
until BattleResult
wait 2
expect no WindowEnd
tap BattleResult.btn_close
until RewardInfoWindow
wait 1
tap RewardInfoWindow.btn_right
until ExchangeHorseWindow
wait 1
expect no WindowEnd
tap ExchangeHorseWindow.btn_right
until WindowEnd
wait 1
barred btn_jianghu
tap WindowEnd.close
wait 2
expect no LevelUpWindow

# A level gained in a sweep shows above its result.
push SseUpdateUser level=40
until LevelUpWindow
request SceBossBatchDo
until BossBatchScene
until LevelUpWindow

# Who leaves it by the bar has seen it.
tap btn_shouye
until Shouye
wait 1
expect no LevelUpWindow
