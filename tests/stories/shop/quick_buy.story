# Ten buns are needed and six are there: the window offers the missing four, and then to use one.
start 640x960
enter
quick-buy 0 10 210013
until QuickBuyWindow
expect tf_num 6
tap QuickBuyWindow.btn_right
until ShopItemBuyWindow
expect input_num 4
expect tf_total 40
tap btn_reduce
expect input_num 3
tap btn_add
tap ShopItemBuyWindow.btn_right
received SceBuyInventory index=210013 count=4
until TextTip 购买成功
until QuickBuyWindow.btn_right 使用道具
expect tf_num 10
wait 1
shot quick.png
tap QuickBuyWindow.btn_right
received SceInventoryUse
expect no QuickBuyWindow

# The quantity stays within what the shop allows a day.
quick-buy 0 99 210013
tap QuickBuyWindow.btn_right
until ShopItemBuyWindow
tap input_num
type 5
expect input_num 5
key backspace
type 7
expect input_num 7
type 9999
expect input_num 99
expect no btn_add
shot quantity.png
tap ShopItemBuyWindow.btn_close
tap QuickBuyWindow.btn_close

# One of two pills will do.
push SseShopItems shopitems=[{id=210021 itemname=传功丹 sale=15 countTotal=99} {id=210016 itemname=绝世传功丹 sale=80 countTotal=99}]
quick-buy one 210021 210016
until QuickBuyItemWindow
until PackItem[0].btn_pic_anniu 购买
wait 1
shot pills.png
tap PackItem[1].btn_pic_anniu
until ShopItemBuyWindow
tap ShopItemBuyWindow.btn_left
tap QuickBuyItemWindow.btn_close
tap shouyeBtn_1
until Dizi

# An item that the language file has no hint for, and that the shop names by a key.
push SseShopItems shopitems=[{id=210009 itemname=weapon sale=1}]
quick-buy 0 99 210009
until QuickBuyWindow.tf_name 更名帖
expect no QuickBuyWindow.tf quick_buy_210009
tap QuickBuyWindow.btn_right
until ShopItemBuyWindow.tf_info 购买“武器”的数量
