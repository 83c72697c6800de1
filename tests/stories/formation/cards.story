# A hero's thirteen slots.
start 640x960
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
expect skill1.tf_num 1
expect skill3.tf_type 技能
shot hero.png

# An empty slot: a card of another hero changes hands.
tap skill3
until ChangeItem
expect label 选择技能
wait 0.5
expect CardItem[1].tf_shuxing + 55%
tap CardItem[3]
until TextTip 赵云已经使用了！
shot skills.png
tap btn_ok
received SceArrangeSlot position=1 sid=3
until ZhenXing
expect no skill3.tf_type 技能
wait 0.5

# A card that is worn: its window leads to the others of its kind.
tap item1
until InfoWindow
tap InfoWindow.btn_right
until ChangeItem
expect label 选择装备
expect CardItem[0].type_wuqi_mc
wait 0.5
tap btn_ok
received no SceArrangeSlot
until ZhenXing
wait 0.5

# The hero's new strength may come after the answer: the page shows it, and an open window stays.
tap item1
until InfoWindow
push SseRoleUpdate roles=[{rid=110001 level=28 exp=290 maxexp=870 breaklvl=3 attack=999 defence=656 life=6895 intelligence=329}]
until heroInfoMc.tf_atk 999
tap InfoWindow.btn_close
wait 0.5

# Stars open with the hero's level; the panel stays for the next hero.
tap btn_star
wait 0.5
expect value1.tf_value +600
tap star3
until TextTip 武将达到30级，开启此将星位！
shot stars.png
drag pages -300 0
until tf_name 赵云
expect star1
expect no skill1
tap btn_hero
wait 0.5
tap horse
until ChangeItem
expect goTravel
wait 0.5
shot horses.png
tap CardItem[1]
tap btn_ok
until ZhenXing
expect no horse.tf_type 坐骑

# Another player's line-up.
wait 1
request SceFriendInfo uid=200000000003
until LookUserInfoWindow
wait 0.5
expect LookUserInfoWindow.tf_name 马超
shot other.png
tap LookUserInfoWindow.cell[1]
until LookUserInfoWindow.tf_name 曹操
tap LookUserInfoWindow.btn_close
wait 0.5
expect ZhenXing

# Whatever he has earned, his bar is empty; and he may have nobody.
push SseFriendInfo arranges=[{position=1 rid=110001}] roles=[{rid=110001 level=30}]
until LookUserInfoWindow.tf_exp 0 / 0
expect no LookUserInfoWindow.bar
push SseFriendInfo
until LookUserInfoWindow.tf_free 尚无武将上阵
