# Horses are sold for beast souls; a look at one of them leads back to the same list.
start 640x960
state arranges=[{position=1 rid=110001}]
enter
feature SHOW_HORSELIST
until HorseListScene
wait 1
tap btn_sell
until HorseSelectItem
wait 1
tap HorseSelectItem[0].pic_mc
until InfoWindow
tap InfoWindow.btn_right
until HorseUpgrade
wait 0.5
tap btn_exit
until HorseSelectItem
wait 1
tap HorseSelectItem[0]
shot sell_horses.png
tap ok_btn
received SceCardSell
until tf_count 已选0件，可得兽魂
agree
wait 0.5
tap ok_btn
until HorseListScene
