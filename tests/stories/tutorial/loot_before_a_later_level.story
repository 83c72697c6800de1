# The next feature already waits for the loot to be closed when a new level comes: the loot still goes first.
start 640x960
state level=10 power=20 tasks=[{tid=190001 star=3} {tid=190002 star=3} {tid=190003 star=3} {tid=190004 star=3} {tid=190005 star=3} {tid=190006 star=3} {tid=190007 star=0}] guide=[{type=7 flag=true} {type=2 flag=true}]
enter
tap btn_jianghu
until TaskScene
wait 1
tap TaskItem[3].btn
until BattleResult
wait 1
tap BattleResult.btn_close
until MultiDropWindow
push SseUpdateUser level=11
until LevelUpWindow
wait 1
tap LevelUpWindow.btn_high
until MultiDropWindow
wait 1
tap MultiDropWindow.btn_ok
until FunctionGuideWindow.tf1 参拜名士
