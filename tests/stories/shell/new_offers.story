# What the server offers may be another at midnight or after a lost line: the shop shows what it asks now.
start 640x960
state cash=1000 gold=100000 level=30
pass 43000
enter
answer SceShopItems SseShopItems shopitems=[{id=210013 itemname=包子 costCount=10 sale=2 sellType=1 countDailyp=1 ctlshow=1}]
tap btn_jishi
until Shop
tap tab_item
until ShopItem[0].cashMc.tf 2

# The line comes back while home is shown.
tap btn_shouye
until Shouye
answer SceShopItems SseShopItems shopitems=[{id=210013 itemname=包子 costCount=10 sale=5 sellType=1 countDailyp=5 ctlshow=1}]
answer SceLoginNotice SseLoginNotice
cut
wait 1
request SceBossLoad
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close
tap btn_jishi
until Shop
tap tab_item
until ShopItem[0].cashMc.tf 5

# At midnight, while it is shown.
answer SceShopItems SseShopItems shopitems=[{id=210013 itemname=包子 costCount=10 sale=10 sellType=1 countDailyp=5 ctlshow=1}]
tap ShopItem[0].btn_action
until ShopItemBuyWindow
pass 300
until ShopItem[0].cashMc.tf 10
expect no ShopItemBuyWindow
