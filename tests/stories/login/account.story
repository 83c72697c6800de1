# A new player registers, with a bad and then a good password, and enters server 2.
start edition=plain
until account.btn_regist
tap btn_regist
tap tf_zhanghao
type zi long@changshan.cn
key enter
type abc12
key enter
type abc12
tap btn_ok
expect tf_mima 密码长度不能少于6位
tap tf_mima
expect tf_mima
type abc123
key enter
type abc123
wait 0.5
shot regist.png
tap btn_ok
until account.tf zilong@changshan.cn
expect no RegistWindow
expect no btn_regist
tap btn_selectServer
tap server[1]
enter
expect Shouye
asked getInGame.card way=account userName=zilong@changshan.cn serverId=1

# Another account counts from the next start on.
change-account
wait 0.5
shot change.png
type yun@changshan.cn
key enter
tap tf_zhanghao
expect tf_zhanghao yun@changshan.cn
key enter
type abc123
web loginGame.card {"flag":"success","userName":"yun@changshan.cn","passWord":"kept"}
tap btn_ok
until TuichuWindow.content_txt 您的账号已注销，请退出游戏重新登录！
wait 0.5
shot leave.png
restart
until account.tf yun@changshan.cn

# No answer says nothing against the stored login. After a refusal the player can log in again.
web getInGame.card fail
tap enter
until TextTip 网络连接出现问题，请重试
wait 3
expect no btn_login
web getInGame.card 密码错误
tap enter
until TextTip 密码错误
expect account.tf yun@changshan.cn
expect no btn_regist
wait 3
tap btn_login
wait 0.5
type yun@changshan.cn
key enter
type abc123
web loginGame.card {"flag":"success","userName":"yun@changshan.cn","passWord":"newer"}
key enter
until no RegistWindow
expect no btn_login

# The same when the device has lost the credential; the account's name stays.
spoil keys/password
restart
until btn_login
expect account.tf yun@changshan.cn
shot again.png
