# Pieces are found step by step and ten at a time, melted into souls, and exchanged for a horse.
start 640x1136
enter
feature SHOW_HORSE
until HorseScene
until item1.goldMc 免费
expect item1.ghostMc 2
expect item9.lockMc 30级开启
wait 1
shot board.png
tap item1
received SceHorseTravel times=0
until item2.goldMc 免费
refuse SceHorseTravel 1004
wait 1
tap btn_3
received SceHorseTravel times=10
wait 1
answer SceHorseTravel SseHorseTravel result=0 horsechips=[{id=3 count=1 sell=5} {id=4 count=1 sell=5} {id=5 count=3 sell=5}] curchip=6 quality=[2]
tap btn_3
received SceHorseTravel times=10
until item5.ghostMc 3
until item6.goldMc 3000
expect tf_info 当前残卷可兑换乙级坐骑
wait 1
shot travelled.png
tap btn_1
until AlertWindow
tap AlertWindow.btn_chongzhi
received SceHorseExcBeast
wait 1
tap btn_2
until ExchangeHorseWindow
wait 2
shot horse.png
tap ExchangeHorseWindow.btn_left
until HorseListScene
agree
