# A pill is for one hero, who is chosen among all of them.
start 640x960
state qianlileft=2 inventorys=[{id=1 index=210007 counter=3}]
enter
feature SHOW_PACK
until PackItem[0].tf_item_name 潜力丹
wait 0.5
tap PackItem[0].btn_pic_anniu
until SelectHero
wait 0.5
tap SelectHeroItem[0]
tap SelectHeroItem[1]
shot pill.png
tap SelectHeroItem[1]
tap btn_ok
until Backpacker
received no SceInventoryUse
wait 0.5
tap PackItem[0].btn_pic_anniu
until SelectHero
wait 0.5
tap SelectHeroItem[1]
tap btn_ok
received SceInventoryUse id=1 count=1 param=110008
until RewardInfoWindow.tf_name 赵云
expect Backpacker
wait 1
shot pill_taken.png
