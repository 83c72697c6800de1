# Recruiting is free at first; then it costs, and the first paid call is marked.
start 640x960
state invitecount1=2 cash=150 rechargedata={first=false}
enter
tap btn_jishi
until Shop
expect tf_mianfei_cishu_1 今日2/5次免费机会
expect free_medium 免费
wait 1
shot recruit.png
answer SceRoleInvite SseRoleInvite result=0 type=100 rolesoul={rid=340010 counter=40}
tap btn_medium
received SceRoleInvite type=100 advance=false
wait 2
feature SHOW_SHOPHERO
wait 1
until tf_mianfei_cishu_2 23:59:50后免费
expect cash_medium.tf 100
expect firstMc1 首次付费有惊喜
expect no firstMc2
answer SceRoleInvite SseRoleInvite result=0 type=100 rolesoul={rid=340010 counter=50}
tap btn_medium
received SceRoleInvite type=100 advance=true
wait 2
feature SHOW_SHOPHERO
until no firstMc1

# Prices stand beside what they were; owned things are counted; gifts show what they hold.
tap tab_item
until ShopItem[0].tf_item_name 培养丹
expect cashMc.tf 2
expect cashMcOld.tf 3
expect ShopItem[0].numMc.tf 86
expect no ShopItem[1].cashMcOld
wait 1
shot items.png
tap ShopItem[1].btn_action
until ShopItemBuyWindow
tap ShopItemBuyWindow.btn_right
received SceBuyInventory index=210013 count=1
until TextTip 购买成功
until ShopItem[1].numMc.tf 7
tap tab_gift
until ShopItem[1].tf_pack 良将
until ShopItem[0].tf_item_name 精兵礼包
tap ShopItem[0].pic_img_item_ico
until tf_title 礼包预览
wait 1
shot pack.png
tap btn_close
wait 1
drag ShopItem[2] 0 -700
wait 1
expect ShopItem[3].tf_vip VIP5可购买
expect no ShopItem[3].btn_action
shot locked.png
tap ShopItem[1].btn_action
until AlertWindow.tf_word_1 元宝不足
tap AlertWindow.btn_chongzhi
until RechargeWindow
wait 1

# A recharge opens what it is for.
tap PayItem[0].btn
until get_btn
tap RechargeWindow.btn_close
until ShopItem[3].btn_action
expect no ShopItem[3].tf_vip
