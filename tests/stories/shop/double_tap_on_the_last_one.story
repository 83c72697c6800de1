# Soon after one token the last one is used, with a double tap: the buns that slide up below the finger stay.
start 640x960
state taddleft=5 yaddleft=5 inventorys=[{id=1 index=210011 counter=1} {id=2 index=210013 counter=3}]
enter
push SseInventoryUpdate inventory=[{id=1 index=210011 counter=2}]
feature SHOW_PACK
until PackItem
wait 1
silent SceInventoryUse
drag PackItem[0].btn_pic_anniu 0 0 hold
lift 0.3
push SseInventoryUpdate inventory=[{id=1 index=210011 counter=1}]
push SseInventoryUse inventoryUse={id=1 index=210011 counter=2} inventoryRemove=[{id=1 index=210011 counter=1}]
wait 0.25
expect PackItem[0].tf_item_num 1
twice PackItem[0].btn_pic_anniu
wait 1
received SceInventoryUse id=1
received SceInventoryUse id=1
received no SceInventoryUse
expect PackItem[0].tf_item_num 3
