# Whoever eats one bun after the other is heard each time, also where the answer takes a moment; two quick taps eat one.
start 640x960
state taddleft=5 inventorys=[{id=1 index=210013 counter=4} {id=2 index=210018 counter=9} {id=3 index=210026 counter=10}]
enter
feature SHOW_PACK
until PackItem
wait 1
silent SceInventoryUse
drag btn_pic_anniu 0 0 hold
lift 0.3
push SseInventoryUpdate inventory=[{id=1 index=210013 counter=3}]
push SseInventoryUse inventoryUse={id=1 index=210013 counter=4} inventoryRemove=[{id=1 index=210013 counter=3}]
received SceInventoryUse id=1
wait 0.3
expect tf_item_num 3
tap btn_pic_anniu
received SceInventoryUse id=1
wait 1
twice btn_pic_anniu
wait 1
received SceInventoryUse id=1
received no SceInventoryUse

# The tenth chest makes it possible to open ten.
tap PackItem[1].btn_pic_ten
wait 1
received no SceOpenBox
give 210018 1
wait 1
tap PackItem[1].btn_pic_ten
received SceOpenBox index=210018
