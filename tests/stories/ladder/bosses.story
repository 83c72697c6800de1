# The boss ladder: the boss to beat stands in the middle, and a win opens the one behind him.
start 640x960
state level=18 cash=100
enter
tap btn_jianghu
until TaskScene
tap label3
until name_txt 管亥
wait 1
shot ladder.png
tap BossItem[3]
until name_txt 张宝
wait 1
expect lock_mc
tap battle_btn
until TextTip 请先通关上一关卡!
tap BossItem[1]
until name_txt 管亥
wait 1
tap battle_btn
received SceBossDo id=410004
until BattleResult
wait 1
tap btn_close
until RewardInfoWindow
wait 1
tap btn_right
until name_txt 张宝
expect tf_count 剩余次数：3
expect no lock_mc
agree

# All the beaten ones at once; then new fights for ingots.
tap sao_btn
until BossBatchScene
wait 1
shot swept.png
expect BatchRow[0].tf_name 程远志
tap btn_back
until sao_btn.tf 刷新
wait 1
tap sao_btn
until AlertWindow
wait 0.5
tap btn_chongzhi
until sao_btn.tf 扫荡
expect tf_yuanbao 50
agree

# The bar leads away from the ladder; who fights there is back on it afterwards.
tap btn_jianghu
until TaskScene
tap label3
wait 1
push SseBossBuy bossleft=1 bossprice=100
wait 1
tap battle_btn
until BattleResult
wait 1
tap btn_close
until RewardInfoWindow
wait 1
tap btn_right
until BossScene

tap rank_btn
until BossRankItem
wait 1
tap BossRankItem[1].btn_view
received SceFriendInfo uid=200000000002
