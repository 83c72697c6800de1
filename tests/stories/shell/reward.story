# A bun from the bag: what it brought comes with a window, which leads to where such things are kept.
start 640x960
enter
info 210013 2
expect InfoWindow.tf_title 道具信息
answer SceInventoryUse SseInventoryUse inventoryUse={id=3 index=210013 counter=5} inventoryAdd=[{id=90 index=130001 counter=1}]
tap InfoWindow.btn_left
until RewardInfoWindow
expect no InfoWindow
expect tf_name [青龙偃月刀]
expect btn_left 装备列表
wait 1
shot reward.png

# The scene below waits; a tap anywhere there does nothing.
tap RewardInfoWindow.btn_right
until no RewardInfoWindow
tap shouyeBtn_1
until Dizi
