# Two heroes are tied; the second bond of the day takes a stone.
start 640x960
state level=30 cash=400 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tab TaoYuanTab
until tf_count 0/5
expect hero1.tf_name
wait 1
shot bonds.png
tap hitMc
until SelectTab
wait 1
shot picker.png

# A page that is loaded anew below the list brings the server's proposal: that hero is ticked then.
tap HeroItem[1]
expect HeroItem[1].check
request SceRoleMatchLoad
until HeroItem[0].check
expect no HeroItem[1].check
tap HeroItem[1]
tap btn_ok
until no SelectTab
wait 0.5
shot picked.png

# Who gives up his choice can choose again.
tap hitMc
until SelectTab
wait 1
tap HeroItem[1]
tap btn_ok
until no SelectTab
wait 0.5
tap btn_active
until TextTip 无可结缘武将
tap hitMc
until SelectTab
wait 1
tap HeroItem[1]
tap btn_ok
until no SelectTab
wait 0.5
tap btn_active
until RewardInfoWindow
wait 1
shot bonded.png
received SceRoleMatch
tap closeBtn
until tf_count 1/5
expect itemMc.tfBg.tf 2
tap btn_active
until RewardInfoWindow
tap closeBtn
until tf_count 2/5
expect itemMc.tfBg.tf 1
agree
