# A player makes an account over the older web login, and is known by it at the next start.
start edition=accounts
until UserRegistWindow
wait 0.5
tap btn_cancel
wait 1
shot accounts.png
tap LoginWindow.btn_regist
wait 0.5
tap tf_zhanghao
type yun@changshan.cn
key enter
type abc123
key enter
type abc123
tap btn_ok
until LoginWindow.tf_title yun@changshan.cn
restart
until LoginWindow.tf_title yun@changshan.cn
wait 1
expect no UserRegistWindow
shot known.png

# A wrong password is told where it stands.
tap LoginWindow.btn_login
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
until no UserRegistWindow
wait 1
tap btn_play
until Shouye
asked login_server.card source=regist openid=yun@changshan.cn serverid=3
