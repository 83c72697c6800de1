# A player makes an account over the older web login, and is known by it at the next start.
start edition=accounts
until RegistWindow
wait 0.5
tap btn_cancel
wait 1
shot accounts.png
tap LoginWindow_new.btn_regist
wait 0.5
tap tf_zhanghao
type yun@changshan.cn
key enter
type abc123
key enter
type abc123
shot older_form.png

# When the new player is refused at either step, no account is made.
web login_server.card error no registed user
tap btn_ok
until TextTip 进入游戏出错
wait 3
web login_server.card 77,127.0.0.1,5443,100000000077,secret
web login_server.card server busy
tap btn_ok
until TextTip 进入游戏出错
expect no WaitingWindow
wait 3
web regist.card taken
tap btn_ok
until tf_zhanghao 用户名重复
tap tf_zhanghao
type yun@changshan.cn
tap btn_ok
until LoginWindow_new.tf_title yun@changshan.cn
restart
until LoginWindow_new.tf_title yun@changshan.cn
wait 1
expect no RegistWindow
shot known.png

# A wrong password is told where it stands.
tap LoginWindow_new.btn_login
wait 0.5
tap tf_zhanghao
type yun@changshan.cn
key enter
type abc124
key enter
until tf_mima 密码错误
tap tf_mima
type abc123
key enter
until no RegistWindow
wait 1
tap btn_play
until Shouye
asked login_server.card source=regist openid=yun@changshan.cn serverid=3 platcode=

# A busy web server does not make a guest of him.
restart
web login_server.card server busy
until Retry.btn_1 点击重试
tap Retry.btn_1
until LoginWindow_new.tf_title yun@changshan.cn

# When it keeps refusing the account, the device plays and the form asks; the login stays stored.
restart
web login_server.card 密码错误
web login_server.card 密码错误
until Retry
tap Retry.btn_1
until RegistWindow
expect no LoginWindow_new.tf_title yun@changshan.cn
asked login_server.card source=local
restart
until LoginWindow_new.tf_title yun@changshan.cn
