# This channel's player logs in with a button; then he may pick a server.
start edition=yingyongbao
until Login_QQ_Window.qqenter
expect no btn_selectServer
wait 1
shot yingyongbao_login.png
tap qqenter
until Login_QQ_Window.enter
asked getServerInfo.card qudao=yingyongbao way=facebook userName=3600012345
expect srvName 隆中对策
wait 1
shot yingyongbao.png
tap enter
until Shouye
asked getInGame.card serverId=3 userName=3600012345
expect no Login_QQ_Window

# A fresh login names no channel either.
answer login SseAuthState type=1
cut
wait 1
request SceShopItems
asked getInGame.card userName=3600012345 qudao=
