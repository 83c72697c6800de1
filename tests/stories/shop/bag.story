# Every thing in the bag has the action that fits it; chests and keys also go by ten.
start 768x1024
state taddleft=0 qianlileft=0 inventorys=[{id=9 index=210004 counter=5} {id=1 index=210007 counter=3} {id=2 index=210012 counter=12} {id=3 index=210013 counter=6} {id=4 index=210024 counter=11} {id=5 index=210018 counter=1} {id=6 index=210003 counter=2}]
enter
feature SHOW_PACK
until PackItem[0].tf_item_name 银票
wait 1
shot bag.png
tap PackItem[2].btn_pic_anniu
until AlertWindow.tf_word_1 使用次数达到上限
tap AlertWindow.btn_left
wait 0.5
tap PackItem[3].btn_pic_ten
received SceOpenBox index=210012
until tf_title 获得物品
wait 1
tap btn_ok
wait 1
expect PackItem[3].tf_item_num 2
drag PackItem[2] 0 -300
wait 1
tap PackItem[2].btn_pic_anniu
until TextTip 主公，今日使用次数已达上限，请明日再来！
received no SceInventoryUse

# A chest without its key offers the key.
tap PackItem[3].btn_pic_anniu
until QuickBuyWindow.tf_name 金钥匙
tap QuickBuyWindow.btn_close
wait 0.5
tap tab_star
until StarInfoItem
wait 1
shot stars.png
