# The device plays at once. Later its player binds Facebook, and can log in with it.
web login_server.card fail
web login_server.card {"server":"0:桃园结义:1:0,3:隆中对策:3:1,5:cut","lastServerId":"0","canMark":0}
start edition=fbtw
until TextTip 无法连接服务器
expect Retry 重试
wait 0.3
shot facebook_retry.png
tap Retry
until FacebookLoginWindow.btn_play
expect tf_fuwuqi_name 桃园结义
wait 3
tap btn_selectServer
expect SelectServerWindowFB.tf_title 点击选区
expect no server[2]
wait 0.5
shot facebook_servers.png
tap server[1]
expect tf_fuwuqi_name 隆中对策
wait 0.5
shot facebook.png
tap fbLogoBtn
browsed https://fans.example/
tap btn_play
until Shouye
asked login_server.card way=quick openid=02-00-5E-10-00-07 serverid=3
facebook 10086 赵子龙
wait 40
expect no NativeAlert
until NativeAlert.tf_word_1 绑定账号
wait 0.5
shot edition_bind.png
tap NativeAlert.btn_chongzhi
until NativeAlert.tf_word_1 绑定成功
asked login_server.card way=fbreg openid=10086
wait 0.5
expect NativeAlert.btn_chongzhi 确定
expect no NativeAlert.btn_left
shot bound.png

# Facebook does not answer: what is stored will do.
restart
until FacebookLoginWindow.fbBtn
asked login_server.card way=start openid=10086
facebook
wait 1
tap fbBtn
until Shouye
asked login_server.card way=fblogin openid=10086
