# A web server that is away at the start: the channel's own tiers come with the server list.
web payItems.xml fail
web payItems.xml <items><item itemId="a" salePrice="19.9"/></items>
start
enter
buy a
until PracticeStore
wait 2
asked pay_qh.card amount=1990 itemId=a

# It is away for longer: until the tiers come, each press that finds no price asks for them again.
restart
web payItems.xml fail
web payItems.xml fail
web payItems.xml fail
web payItems.xml <items><item itemId="b" salePrice="19.9" line1="199"/></items>
state rechargedata={first=true total=60 need=100}
enter
feature SHOW_CHONGZHI
until PayItem[0].tf_number_1 448
wait 1
tap PayItem[0].btn
until TextTip 网络连接出现问题，请重试
until PayItem[0].tf_number_1 19.9
expect no PayItem[1]
wait 1
shot tiers.png
tap PayItem[0].btn
wait 3
asked pay_qh.card amount=1990 itemId=b
