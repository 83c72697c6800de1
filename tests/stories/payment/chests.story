# With a second chest in the bag the button serves again.
start 1080x2400
state inventorys=[{id=9001 index=210028 counter=2}]
enter
feature SHOW_CHONGZHI
wait 1
shot recharge_tall.png
tap get_btn
until tf_title 获得物品
received SceInventoryUse
wait 1
tap btn_ok
tap get_btn
received SceInventoryUse
until no PayHead
