# A prize that is only a picture tells nothing, whatever lay in its cell before.
start 640x960
state level=30
enter
answer SceActiveTreasure SseActiveTreasure item=[{stage=1 daytimes=1 price1=100 ShowPathID=210013} {stage=2 daytimes=1 price1=200 ShowPathID=800001 quility=1}]
tab ChuHanTab
until need_yuanbao_txt 100
wait 1
tap hoard.item_1
until InfoWindow
wait 1
tap InfoWindow.btn_close
tap jipin_btn
until need_yuanbao_txt 200
wait 1
tap hoard.item_1
wait 1
expect no InfoWindow
