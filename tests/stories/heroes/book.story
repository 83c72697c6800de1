# Whom the player has met, and what was his, stands in the book.
start 640x1136
enter
feature SHOW_TUPU
until LibraryScene
wait 0.6
shot book.png
expect LibItem[0].tf_name 关羽
tap LibItem[0]
until InfoWindow
expect InfoWindow.btn_right 关闭
expect no InfoWindow.btn_left
tap InfoWindow.btn_right
wait 0.5
tap LibItem[4]
wait 0.5
expect no InfoWindow
tap tab_equip
wait 0.5
expect LibItem[0].tf_name 青龙偃月刀
tap tab_skill
wait 0.5
shot skills.png
drag LibItem[5] 0 -600
wait 1
shot skills_end.png
