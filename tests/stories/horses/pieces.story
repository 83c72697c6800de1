# Missing pieces are bought one by one or all at once; a refused one leaves no effect behind.
start 640x960
state vip=9
enter
feature SHOW_HORSE
until item3.cashMc 20
wait 1

# The traveller leaves out what he would cover.
expect item7.cashMc 30
expect item7.maskMc.tf 尧
answer SceHorseTravel SseHorseTravel result=0 curchip=7
tap item1
until item7.goldMc
expect no item7.cashMc
expect no item7.maskMc.tf
wait 1

tap item3
until ZuoqiBuyChipWindow
wait 0.4
shot offer.png
tap btn_chongzhi
received SceHorseBuy id=[3]
until item3.ghostMc 1
expect effect
wait 1
expect no effect
tap item4
until ZuoqiBuyChipWindow
refuse SceHorseBuy 1005
tap btn_chongzhi
until TextTip 元宝不足

# The offer closes when the board changes below it: its prices no longer hold.
wait 1
tap item4
until ZuoqiBuyChipWindow
request SceHorseLoad
until no ZuoqiBuyChipWindow

wait 1
tap item4
until ZuoqiBuyChipWindow.btn_left 一键补齐
tap ZuoqiBuyChipWindow.btn_left
until item8.ghostMc 1
expect no effect
expect no item12.ghostMc
agree
