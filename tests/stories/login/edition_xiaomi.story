# Without a good connection the player is asked to try again. Tables come from the web address alone.
table RoleBase.txt 110002 name=闭月貂蝉
web login_server.card {"code":"7"}
web login_server.card {"sourceurl":"http://127.0.0.1:9/","server":"0:桃园结义:1:0,1:官渡鏖兵:3:0,","lastServerId":1}
start edition=xiaomi
until LoginWindow.enter
tap enter
until Retry.btn_1 点击重试
wait 0.5
shot retry.png
tap Retry.btn_1
until btn_selectServer
tap btn_selectServer
tap server[0]
expect srvName 桃园结义
wait 0.5
tap enter
until Shouye
asked login_server.card source=local openid=02-00-5E-10-00-07 serverid=0 platcode=xiaomi
wait 2
offer 首充
expect tf_item_4 闭月貂蝉
