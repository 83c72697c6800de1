# What the information window tells of things without a level.
start 640x960
state inventorys=[{id=1 index=210009 counter=1} {id=2 index=210031 counter=3} {id=3 index=210003 counter=1}]
enter

# A rename card is used through the naming window.
info 210009 2
tap InfoWindow.btn_left
until RenameWindow
expect no InfoWindow
received no SceInventoryUse
tap RenameWindow.btn_close

# The number held follows the bag. A gift pack has no worth; a bank note has.
info 210031 2
expect InfoWindow.tf_lv 3
expect no InfoWindow.tf_value
tap InfoWindow.btn_left
until GiftBagInfoWindow
tap GiftBagInfoWindow.btn_ok
expect InfoWindow.tf_lv 2
shot pack.png
tap InfoWindow.btn_close
info 210003 2
expect InfoWindow.tf_value 50000
tap InfoWindow.btn_close

# Money and a horse's pieces are not in the bag.
info -12 1 look
expect InfoWindow.tf_name 元宝
expect no InfoWindow.tf_lv
tap InfoWindow.btn_close
info 540003 1 look
expect InfoWindow.tf_title 道具信息
expect no InfoWindow.tf_lv
expect no InfoWindow.tf_value
