# The boss ladder: the boss to beat stands in the middle; a win opens the one behind him. Then a sweep, new
# fights for ingots, and the ranking.
start 640x960
state level=18 cash=100
enter
tap btn_jianghu
until TaskScene
tap label3
until BossScene
wait 1
shot ladder.png
expect name_txt 管亥
expect BossItem[3].lock_mc
tap BossItem[3].click_mc
until name_txt 张宝
wait 1
tap battle_btn
until TextTip 请先通关上一关卡!
tap BossItem[1].click_mc
until name_txt 管亥
wait 1
tap battle_btn
until BattleResult
wait 1
tap btn_close
until BossScene
wait 1
shot won.png
