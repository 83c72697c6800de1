# Energy and tokens that run short are restored, as long as the day allows it.
start 640x960
state taddleft=1 yaddleft=0
enter
quick-buy 1 1 210013
until QuickBuyWindow.tf_title 体力不足
expect QuickBuyWindow.btn_left 去讨伐
wait 0.5
shot energy.png
tap QuickBuyWindow.btn_right
received SceInventoryUse
wait 1
agree
quick-buy 1 1 210013
until QuickBuyWindow.btn_right 充值
tap QuickBuyWindow.btn_close
wait 0.5
quick-buy 2 1 210011
until QuickBuyWindow.tf_title 天子令不足
expect QuickBuyWindow.btn_right 充值
wait 0.5
tap QuickBuyWindow.btn_left
until CampaignScene
