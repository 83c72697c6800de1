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

# What a visit or an exchange brings: only the bag's items and chips have the window that counts the stock.
gain 210013 2
until DropItemWindow.tf_count 2
expect DropItemWindow.tf_own 6
expect no DropItemWindow.btn_left
shot item.png
tap DropItemWindow.btn_right
gain 200001 1
expect DropItemWindow.tf_title 获得技能残片
tap DropItemWindow.btn_right
gain -12 50
until RewardInfoWindow.tf_count 50
expect no RewardInfoWindow.btn_left
tap RewardInfoWindow.btn_right
gain 340001 3
until RewardInfoWindow.tf_count 3
expect RewardInfoWindow.btn_left 魂魄列表
tap RewardInfoWindow.btn_right

# A pill's result without its hero has nothing to say.
reward -999 1
expect no RewardInfoWindow

# Several drops: a horse has a window of its own and leaves no gap here.
drops 530001 1 340001 2 130001 1 210013 12
until DropItem[2].tf_count 12
expect DropItem[0].tf_name 关羽魂魄
expect no DropItem[3]
shot drops.png
tap MultiDropWindow.btn_ok
expect no MultiDropWindow

# The contents of a gift; its icons lead nowhere.
push SseInventoryUse inventoryUse={id=3 index=210031 counter=0} inventoryAdd=[{index=130001 counter=1} {index=-11 counter=5000} {index=210004 counter=20}]
until GiftBagInfoWindow
wait 1
expect BagItem[1].tf_name 银两
expect BagItem[1].tf_count 5000
shot gift.png
tap BagItem[0].pic_mc
expect no InfoWindow
tap GiftBagInfoWindow.btn_ok
expect no GiftBagInfoWindow
