# The last draw of a grade leads on to the next one; who goes back finds nothing left.
start 640x960
state level=30 cash=40 gold=120000
enter
tab ChuHanTab
until num_txt 今日还可开启5次
expect need_yuanbao_txt 10000
wait 1
shot bronze.png

# The chest is a picture: a finger that misses a prize pays nothing.
tap chest
wait 0.5
received no SceActiveTreasureLottery

answer SceActiveTreasureLottery SseActiveTreasureLottery lottery={count=0 stage=1 dropId=210013 dropCnt=3}
tap find_btn
received SceActiveTreasureLottery stage=1
until RewardInfoWindow
tap RewardInfoWindow.closeBtn
until need_yuanbao_txt 50
expect ChuHanTab.yuanbao_txt 40
tap zhenpin_btn
until num_txt 今日还可开启0次
tap find_btn
until TextTip 今日次数已用完！
received no SceActiveTreasureLottery
wait 1
shot used.png

# Too few ingots lead to recharging.
tap juepin_btn
tap find_btn
until AlertWindow
received no SceActiveTreasureLottery
