# A pill that is chosen in the quick buy goes into the preview of the transfer.
start 640x960
enter
push SseInventoryUpdate inventory=[{id=9001 index=210021 counter=2}]
push SseShopItems shopitems=[{id=210021 itemname=传功丹 sale=15 countTotal=99} {id=210016 itemname=绝世传功丹 sale=80 countTotal=99}]
tap shouyeBtn_1
until HeroItem
wait 0.5
tap HeroItem[1].btn_chuangong
until ChuanGong
tap xianji
until SelectTab
wait 0.4
tap HeroItem[0]
answer SceRoleTransPreView SseRoleTransPreView breakcount=2 peiyangdancount=7
tap btn_ok
until previewMc
received SceRoleTransferPre
expect no tf_itemName
quick-buy one 210021 210016
until PackItem[0].btn_pic_anniu 使用
answer SceRoleTransferPre SseRoleTransferPre result=0 totalexp=70 level=29
tap PackItem[0].btn_pic_anniu
until previewMc.tf_exp EXP 70
received SceRoleTransferPre orid=110012 trid=110008 itemid=0
expect no QuickBuyItemWindow
expect tf_itemName 传功丹
expect previewMc.tf_break 2
expect previewMc.tf_dan 7
wait 0.4
shot pill_chosen.png

# One that left the bag before it was chosen is offered again, and nobody is given up.
quick-buy one 210021 210016
until PackItem[0].btn_pic_anniu 使用
push SseInventoryUpdate inventory=[{id=9001 index=210021 counter=0}]
tap PackItem[0].btn_pic_anniu
wait 0.6
tap btn_chuangong
until QuickBuyItemWindow
received no SceRoleTransfer
tap QuickBuyItemWindow.btn_close

# A new preview needs no pill.
tap xianji
until SelectTab
wait 0.4
tap btn_ok
until previewMc
expect no tf_itemName
wait 0.4
tap btn_chuangong
received SceRoleTransfer orid=110012 trid=110008 itemid=0
