# A guest may log in with Facebook instead, after a warning.
start 1080x2400 edition=social
until account.tf 游客
wait 0.5
shot social.png
tap fbLogoBtn
browsed https://fans.example/
facebook
tap fbBtn
tap AlertWindow.btn_chongzhi
until TextTip Facebook登录失败
wait 3
facebook 10086 赵子龙
tap fbBtn
tap AlertWindow.btn_chongzhi
until account.tf 赵子龙
expect no btn_login
enter
asked getInGame.card way=facebook userName=10086
