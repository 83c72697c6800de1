# The rank fight: the lord stands last among those around him; a win takes the other's place.
start 640x960
state level=36
enter
tap shouyeBtn_4
until RankUserItem
wait 1
shot ranks.png
expect tf_rank 26
expect tf_leftTimes 10
tap RankPlayerItem[2].btn_fight
received SceRankFight
until BattleResult
wait 1
shot fought.png
tap btn_close
until tf_leftTimes 9
wait 1

# What its points buy can be bought again from the window that shows it.
tap label2
until RankBonusItem
wait 1
shot offers.png
expect scoreMc.tf_score 5200
drag RankScene._mask 0 -300
wait 1
tap RankBonusItem[2].btn_exchange
received SceScoreBuy id=12
until DropItemWindow
wait 1
shot bought.png
tap btn_right
received SceScoreBuy id=12
until scoreMc.tf_score 3400
agree
