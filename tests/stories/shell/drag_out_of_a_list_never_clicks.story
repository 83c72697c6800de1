# A finger that drags the bag by a button, slides out of the list and rests there uses nothing.
start 640x960
enter
feature SHOW_PACK
wait 1
expect PackItem[0].tf_item_name 银票
drag PackItem[0].btn_pic_anniu 0 -200 hold
wait 0.5
lift
wait 1
received no SceInventoryUse
expect no RewardInfoWindow
