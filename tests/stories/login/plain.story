# A form or a warning that is closed changes nothing.
start edition=plain
until enter
expect no fbBtn
tap btn_regist
expect tf_title 注册
expect no enter
tap btn_cancel
tap btn_login
tap AlertWindow.btn_left
expect no RegistWindow
expect account.tf 游客

# While the player's state is on its way a wheel turns, and nothing can be changed.
silent SceInit
call
received SceInit
wait 1
shot entering.png
barred btn_selectServer
barred btn_regist
barred enter
expect entering
until no entering
wait 3
tap btn_selectServer
expect SelectSvrWindow
