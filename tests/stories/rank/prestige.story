# The prestige shop asks for prestige, and takes coins.
start 768x1024
state level=36 Prestige=1000 PrestigeGold=500
enter
drag shouyeBtn_5 -300 0
wait 1
tap shouyeBtn_8
until ShopItem
wait 1
shot shop.png
tap ShopItem[2].btn_action
until TextTip 主公，您的声望不足，多去征战吧！
tap ShopItem[1].btn_action
until ShopItemBuyWindow
wait 0.5
tap btn_add
wait 0.5
expect tf_total 50
tap btn_right
received SceBuyPrestige index=210090 count=2
until head.tf_gold 450
until ShopItem[1].numMc.tf 14
agree
tap btn_help
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close
wait 1

# What is said of a thing ends above the day on which its sale does.
tap btn_shouye
wait 1
answer SceShopPrestige SseShopPrestige shopitems=[{id=340001 itemname=关羽魂魄 costCount=10 sellType=1 ctlshow=1 offTime=1800000000 countTotal=9}]
request SceShopPrestige
wait 1
feature SHOW_PRESTIGE_SHOP
until ShopItem[0].tf_endTime 2027年1月15日下架
apart ShopItem[0].tf_item_dec ShopItem[0].tf_endTime
