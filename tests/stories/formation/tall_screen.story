# On a tall phone the slots lie below the portrait and the editor's places are higher; all still take a finger.
start 1080x2400
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
drag pages -600 0
until tf_name 赵云
wait 1
tap horse
until ChangeItem
expect label 选择坐骑
tap btn_ok
until ZhenXing
wait 0.5
tap btn_buzhen
until ArrangeSetting
wait 0.5
drag hero1 297 770
expect hero8.tf_name 关羽
tap btn_ok
received SceArrangeRole positions=[2 3 4 5 6 8]
