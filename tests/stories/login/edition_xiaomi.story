# Without a good connection the player is asked to try again.
web login_server.card {"code":"7"}
start edition=xiaomi
until LoginWindow.qqenter
tap qqenter
until Retry.btn_1 点击重试
wait 0.5
shot retry.png
tap Retry.btn_1
until LoginWindow.enter
tap btn_selectServer
tap server[0]
expect srvName 桃园结义
wait 0.5
tap enter
until Shouye
asked login_server.card source=local openid=02-00-5E-10-00-07 serverid=0 platcode=xiaomi
