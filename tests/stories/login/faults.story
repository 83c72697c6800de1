# What goes wrong is said clearly, and the next try works.
start edition=plain
until account.btn_login
tap btn_login
tap AlertWindow.btn_chongzhi
wait 0.5
tap tf_zhanghao
type yun@changshan.cn
key enter
type wrong1
web loginGame.card {"flag":"fail","msg":"密码错误"}
tap btn_ok
until TextTip 密码错误
shot wrong.png
wait 3
web loginGame.card fail
tap btn_ok
until TextTip 网络连接出现问题，请重试
wait 3
web loginGame.card <html>busy</html>
tap btn_ok
until TextTip 网络连接出现问题，请重试
wait 3
web loginGame.card {"flag":"success","userName":"yun@changshan.cn","passWord":"kept"}
tap btn_ok
until account.tf yun@changshan.cn

# The same for entering: refused, no answer, half an answer.
web getInGame.card 服务器维护中
tap enter
until TextTip 服务器维护中
wait 3
web getInGame.card fail
tap enter
until TextTip 网络连接出现问题，请重试
wait 3
web getInGame.card 1,127.0.0.1,5443
tap enter
until TextTip 进入游戏出错
wait 3

# The game server says nothing; the player can go on when the connection has given up.
silent login
silent login
silent login
call
wait 10
expect WaitingWindow
until TextTip 报告主公，网络出现问题啦
expect no WaitingWindow
answer login SseAuthState type=2
call
until TextTip 被封号!
expect no WaitingWindow
enter
expect Shouye
