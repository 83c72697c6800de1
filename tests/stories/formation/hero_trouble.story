# The choice of a hero and the editor's moves: a refusal, a lost line and a late answer leave nothing behind.
start 640x960
state arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
tap dizi_list.cell[2]
until nobody
wait 0.5
tap PicItem.btn
until SelectTab
wait 0.5

# The refused hero does not go out again with the next one, who stays ticked over a new login.
expect HeroItem[0].tf_name 诸葛亮
tap HeroItem[0]
refuse SceArrangeRole 2007
tap SelectTab.btn_ok
received SceArrangeRole rids=[110001 110008 110004]
wait 1
expect HeroItem[1].tf_name 张飞
tap HeroItem[1]
cut
wait 1
request SceShopItems
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
wait 1
silent SceArrangeRole
tap SelectTab.btn_ok
received SceArrangeRole rids=[110001 110008 110072] positions=[1 2 3]
pass 20
expect SelectTab
agree

# The server takes him after all, while another one is ticked.
tap HeroItem[0]
request SceArrangeRole rids=[110001 110008 110072] positions=[1 2 3]
until heroInfoMc.tf_name 张飞
received SceArrangeRole
agree

# Moves that are not answered are dropped, and nobody says that they are saved.
wait 0.5
tap btn_buzhen
wait 0.5
drag hero1 176 340
silent SceArrangeRole
tap btn_ok
received SceArrangeRole positions=[2 3 8]
push SseRoleUpdate
wait 0.2
expect heroInfoMc.tf_name 张飞
pass 20
agree
tap btn_buzhen
wait 0.5
expect hero1.tf_name 关羽

# Their answer comes while other moves are being made: what is saved is what the field shows.
drag hero2 0 170
expect hero5.tf_name 赵云
request SceArrangeRole rids=[110008 110072 110001] positions=[2 3 8]
until hero8.tf_name 关羽
received SceArrangeRole
expect hero2.tf_name 赵云
expect no TextTip 布阵完成
tap btn_ok
received SceArrangeRole rids=[110008 110072 110001] positions=[2 3 8]
until TextTip 布阵完成
agree
