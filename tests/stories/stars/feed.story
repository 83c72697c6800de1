# A worn star grows on others.
start 768x1024
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap btn_star
wait 0.5
tap star1
until GeneralStarInfoWindow
expect tf_lv 1级
wait 0.4
shot info.png
tap GeneralStarInfoWindow.btn_right
until GeneralStarUpgrade
expect btn_ok 退出
expect tf_exp 240/720
wait 0.4
tap StarItem[0]
tap StarItem[2]
expect tf_exp 330/720
expect btn_ok 确定
wait 0.4
shot ticked.png
tap btn_cancel
expect tf_exp 240/720
expect no btn_cancel
tap StarItem[0]
tap StarItem[1]
tap StarItem[2]
tap StarItem[3]
tap StarItem[4]
tap StarItem[5]
tap StarItem[6]
shot all.png
tap btn_ok
received SceCardUpgrade
until empty_list.tf 没有可以使用的将星
wait 0.3
shot fed.png
agree
tap btn_ok
until ZhenXing

# Without its star the screen is empty, and its button leads out.
state cards=[{id=9001 cid=130001 type=0 level=1}]
feature SHOW_UPGRADESTAR
until GeneralStarUpgrade.tf_exp
cut
wait 1
request SceLoadRole
until no GeneralStarUpgrade.tf_exp
expect no btn_cancel
expect btn_ok 退出
