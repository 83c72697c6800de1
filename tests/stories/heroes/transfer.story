# One hero hands another what he has learned, and is gone.
start 640x960
enter
tap shouyeBtn_1
until HeroItem
wait 0.5
tap HeroItem[1].btn_chuangong
until ChuanGong
tap btn_chuangong
until TextTip 主公，请先选择献祭武将
received no SceRoleTransfer
shot transfer.png
tap xianji
until SelectTab
wait 0.4
expect HeroItem[0].tf_name 小乔
tap HeroItem[0]
expect tf_chosen 3570
shot choose.png
tap HeroItem[0]
expect tf_chosen 0
tap btn_ok
received no SceRoleTransPreView
until ChuangongTab
expect hint
expect note

tap xianji
until SelectTab
wait 0.4
tap HeroItem[0]
tap btn_ok
received SceRoleTransPreView srcroleid=110012 dstroleid=110008
until previewMc
received SceRoleTransferPre orid=110012 trid=110008 itemid=0
expect previewMc.const_exp 小乔贡献：
expect previewMc.tf_lv_old 26
expect previewMc.tf_lv 29
wait 0.4
shot preview.png
tap btn_chuangong
received SceRoleTransfer orid=110012 trid=110008
until resultMc
expect resultMc.lv.tf_old 26
expect resultMc.lv.tf_new 29
expect hint
wait 1
shot result_transfer.png
agree

# A hero of the best quality is not given up in passing; a refusal changes nothing.
push SseRoleUpdate roles=[{rid=110003 level=5 totalexp=100}]
tap xianji
until SelectTab
wait 0.4
expect HeroItem[0].tf_name 曹操
tap HeroItem[0]
answer SceRoleTransferPre SseRoleTransferPre result=0 totalexp=70 level=29
tap btn_ok
until previewMc.tf_exp EXP 70
tap btn_chuangong
until AlertWindow
tap AlertWindow.btn_left
wait 0.5
received no SceRoleTransfer
refuse SceRoleTransfer 2007
tap btn_chuangong
until AlertWindow
tap AlertWindow.btn_chongzhi
received SceRoleTransfer orid=110003
wait 0.5
expect xianji.tf_name 曹操
tap btn_close
until Dizi
