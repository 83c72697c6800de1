# Souls offer what they are enough for: the breakthrough of an own hero, or the call of a new one.
start 640x960
state rolesouls=[{rid=340001 counter=500} {rid=340008 counter=1} {rid=340003 counter=60} {rid=340002 counter=59}]
enter
info 340008 2
expect InfoWindow.tf_title 武将信息
expect no InfoWindow.btn_right
tap InfoWindow.btn_close
info 340002 2
expect InfoWindow.tf_title 武将信息
expect no InfoWindow.btn_right
tap InfoWindow.btn_close
info 340001 2
expect InfoWindow.btn_left 突破
wait 0.5
shot souls.png
tap InfoWindow.btn_left
until HeroBreak
info 340003 2
expect InfoWindow.btn_left 招募
tap InfoWindow.btn_left
received SceRoleRecall rid=110003
