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
