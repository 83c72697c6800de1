# The rank fight: the lord stands last among those around him; a win takes the other's place.
start 640x960
state level=36
enter

# Until a ladder has come the lord has no place.
silent SceRankList
tap shouyeBtn_4
until tf_leftTimes 10
expect no tf_rank 9999
wait 20
until no loadingMc
tap label1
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
until DropItemWindow
wait 1
tap DropItemWindow.closeBtn
wait 1

# The list is filled anew, and stays where it is scrolled to.
tap RankBonusItem[2].btn_exchange
received SceScoreBuy id=12
until DropItemWindow
wait 1
tap DropItemWindow.closeBtn
wait 1

# The same pills from a visit lead to no exchange.
answer SceFormal SseFormal maxday=5 day=5 id=210004
request SceFormal
until DropItemWindow.btn_right 关闭
wait 1
tap DropItemWindow.btn_right
wait 1
received no SceScoreBuy

# A ladder without players still shows the lord, and lets him ask again.
tap label1
wait 1
push SseRankList rank=40 score=7 count=0
until tf_totalScore 7
expect no RankPlayerItem
wait 1
tap RankUserItem.btn_refresh
until RankPlayerItem

# Who has neither challenges nor tokens is offered challenges first.
push SseUpdateUser rankcount=0 qi=0
wait 1
tap RankPlayerItem[2].btn_fight
until QuickBuyWindow
wait 1
expect QuickBuyWindow.tf_name 虎符
tap QuickBuyWindow.btn_left
push SseUpdateUser rankcount=1
wait 1
tap RankPlayerItem[2].btn_fight
until QuickBuyWindow.tf_title 天子令不足
received no SceRankFight
