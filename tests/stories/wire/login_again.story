# The game server may want the login over the web once more, or not want the player at all.
start 640x960
enter
asked getInGame.card

answer login SseAuthState type=1
cut
state cash=77
wait 1
request SceShopItems
asked getInGame.card
received SceInit
until tf_yuanbao 77

# The web server has no answer to that: the player may try again.
answer login SseAuthState type=1
web getInGame.card fail
cut
wait 1
request SceShopItems
until TextTip 进入游戏出错
expect no WaitingWindow
state cash=78
request SceShopItems
until tf_yuanbao 78

answer login SseAuthState type=2
cut
wait 1
request SceShopItems
until TextTip 被封号!
expect no WaitingWindow
