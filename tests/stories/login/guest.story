# A guest stays the same one between two starts, until he binds an account.
start edition=plain
until account.tf 游客
wait 1
shot guest.png
enter
asked getInGame.card way=quickStart userName=02-00-5E-10-00-07 pass=
until AlertWindow.tf_word_1 绑定注册帐号
wait 0.5
shot reminder.png
restart
enter
asked getInGame.card way=quickStart userName=guest39861806
expect Shouye

# The reminder leads to the form; its rules speak in the fields.
tap AlertWindow.btn_chongzhi
wait 0.5
tap BindUserWindow.tf_zhanghao
type yun@changshan.cn
key enter
type abc_12
key enter
type abc_12
key enter
expect tf_mima 密码格式不符
shot bind.png
tap tf_mima
type abc123
key enter
type abc123

# A refusal is shown as it comes, and empties the form.
web bindAccount.card {"flag":"fail","msg":"serverIndex"}
tap btn_ok
until TextTip serverIndex
expect no tf_zhanghao yun@changshan.cn
wait 3
tap tf_zhanghao
type yun@changshan.cn
key enter
type abc123
key enter
type abc123
tap btn_ok
until TextTip 恭喜您成功绑定帐号：yun@changshan.cn
expect no BindUserWindow
asked bindAccount.card userIdentifier=guest39861806 serverId=3
restart
until account.tf yun@changshan.cn
expect no btn_login
