# A young lord's first sword: whichever way he closes the window, his hero wears it, once.
start 768x1024
state level=8 arranges=[{position=1 rid=110001}] roles=[{rid=110001 level=5 maxexp=100}]
enter
push SseCardUpdate cards=[{id=900 cid=130001 type=0 level=1}]
wait 0.2
reward 130001 1
until RewardInfoWindow.btn_left 立即装备
wait 1
shot equip.png
tap RewardInfoWindow.closeBtn
received SceArrangeSlot
expect no RewardInfoWindow
wait 1
received no SceArrangeSlot

# Another reward has nothing to do with the sword that waits.
push SseCardUpdate cards=[{id=901 cid=130001 type=0 level=1}]
wait 0.2
reward 210013 1
expect RewardInfoWindow.btn_left 背包
tap RewardInfoWindow.btn_right
wait 1
received no SceArrangeSlot

# All about it; too strong for so young a lord.
push SseCardUpdate cards=[{id=902 cid=130002 type=0 level=24}]
wait 0.2
info 130002 2
wait 1
shot info.png
tap InfoWindow.btn_left
until TextTip 已经达到当前强化最大等级！
expect InfoWindow
tap InfoWindow.btn_right
expect no InfoWindow
