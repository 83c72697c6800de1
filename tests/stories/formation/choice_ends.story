# A hero who was chosen for a pill that was refused is no choice in the list of heroes to send into the field.
start 640x960
state qianlileft=2 inventorys=[{id=1 index=210007 counter=3}]
enter
feature SHOW_PACK
until PackItem[0].tf_item_name 潜力丹
wait 0.5
tap PackItem[0].btn_pic_anniu
until SelectHero
wait 0.5
tap SelectHeroItem[1]
refuse SceInventoryUse 2013
tap btn_ok
received SceInventoryUse param=110008
wait 1
tap btn_shouye
wait 1
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap pages
until InfoWindow
tap InfoWindow.btn_left
until SelectTab
wait 0.5
# No row is ticked: this only leads back.
tap SelectTab.btn_ok
wait 1
received no SceArrangeRole
expect tf_name 关羽
