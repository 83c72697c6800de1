# The request for a rating outlasts other alerts and scenes, and comes back only after a decline.
start 640x960
state ismark=false
enter
prompt 别的事
pass 60
until NativeAlert.btn_chongzhi 立刻就去
shot rating.png
feature SHOW_HERO
pass 600
tap NativeAlert.btn_left
expect no NativeAlert
pass 470
expect no NativeAlert
until NativeAlert
tap NativeAlert.btn_chongzhi
received SceIsMark
pass 600
expect no NativeAlert
