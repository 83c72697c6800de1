# A campaign fight has brought a new level, loot and a new feature, and each is shown in its turn, also to who goes on
# by the bar.
start 640x960
state level=10 exp=9999999 maxExp=10000000 power=20 tasks=[{tid=190001 star=3} {tid=190002 star=3} {tid=190003 star=3} {tid=190004 star=3} {tid=190005 star=0}] guide=[{type=7 flag=true}]
enter
tap btn_jianghu
until TaskScene
wait 1
tap battle_btn
until BattleResult
wait 1
tap BattleResult.btn_close
until LevelUpWindow
wait 1
expect no RewardInfoWindow
tap btn_jishi
until Shop
until RewardInfoWindow
wait 1
expect no FunctionGuideWindow
tap RewardInfoWindow.btn_right
until FunctionGuideWindow
