# The field: heroes are dragged to other places, and one is replaced.
start 640x960
enter
tap dizi_list.cell[1]
until ZhenXing
expect tf_name 赵云
expect tf_atk 839
wait 0.5
tap btn_buzhen
until ArrangeSetting
wait 0.5
tap hero9
until TextTip 主公达到50级，开启此阵位！
tap hero2
until InfoWindow
tap InfoWindow.btn_close
wait 0.5

# 关羽 goes to the free place behind, and 赵云 changes with 张飞. A closed place takes nobody.
drag hero1 176 340 hold
expect mark
shot drag.png
lift
expect hero8.tf_name 关羽
expect no hero1.pic
drag hero2 -176 170
expect hero4.tf_name 赵云
expect hero2.tf_name 张飞
drag hero3 0 340
wait 0.5
expect hero3.tf_name 诸葛亮
shot field.png
tap btn_cancel
expect hero1.tf_name 关羽
drag hero1 176 340
tap btn_ok
received SceArrangeRole rids=[110008 110004 110072 110007 110010 110001] positions=[2 3 4 5 6 8]
until TextTip 布阵完成
expect tf_name 赵云

# A refused one stays as it was, and so does the page.
wait 1
tap btn_buzhen
wait 0.5
drag hero8 -176 -340
refuse SceArrangeRole 2011
tap btn_ok
until TextTip 此位置不可以上阵
wait 0.5
tap btn_buzhen
wait 0.5
expect hero8.tf_name 关羽

# 小乔 takes the place of 关羽; the editor is there again for the next one.
tap btn_change
wait 0.5
expect no btn_ok
tap hero8
until SelectTab
wait 0.5
tap HeroItem[0]
shot choose.png
tap SelectTab.btn_ok
received SceArrangeRole rids=[110008 110004 110072 110007 110010 110012]
until ArrangeSetting
expect hero8.tf_name 小乔
tap btn_close
wait 0.5
expect tf_name 小乔
