# All draws of the first grade are used; the page goes on to the next one by itself.
start 640x960
state level=30 cash=400 gold=120000
enter
tap btn_lunjian
until IconItem[3]
drag iconContainer -600 0
wait 1
tap IconItem[2]
until num_txt 今日还可开启5次
wait 1
shot bronze.png
tap find_btn
received SceActiveTreasureLottery stage=1
until RewardInfoWindow
wait 1
shot won.png
