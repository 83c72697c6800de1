# What has been bought brings a gift; the next one takes another recharge.
start 640x960
enter
tab RechargeTab
until needCash 可领取奖励
wait 1
shot claim.png
tap infoBtn
until RechargeInfoWindow
wait 1
shot tiers.png
expect InfoItem[0].item_num1.tf 1万

# A tier that is not reached yet claims nothing.
tap InfoItem[1].btn_get
received no SceActiveRechargeGift
tap btn_close
wait 0.5
tap foot.btn
received SceActiveRechargeGift id=1
wait 1
shot next.png

# Ingots that are bought now count at once.
expect foot.btn 充值
tap foot.btn
until RechargeWindow
buy cash30
wait 2
tap RechargeWindow.btn_close
until needCash 可领取奖励
