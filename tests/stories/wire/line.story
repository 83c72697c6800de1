# The line to the game server.
start 640x960
enter
expect tf_yuanbao 1288

# A refusal says why, and the player goes on.
refuse SceRoleTrain 1005
request SceRoleTrain rid=110001 times=1 advance=true
until TextTip 元宝不足
expect no WaitingWindow

# A cut line comes back with the next thing the player does, and brings everything anew.
received SceInit
cut
state cash=77
wait 1
request SceShopItems
until TextTip 网络连接出现问题，请重试
received SceInit
until tf_yuanbao 77

# News does not hide that an answer never comes.
silent SceShopItems
request SceShopItems
expect WaitingWindow
wait 8
push SseUpdateUser cash=78
wait 6
expect WaitingWindow
wait 2
expect no WaitingWindow
expect tf_yuanbao 78

# Packets may come byte by byte.
cut every 1
cut
state cash=99
wait 1
request SceShopItems
received SceInit
until tf_yuanbao 99
