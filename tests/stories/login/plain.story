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

# The same while the game server closes the line and the next attempt waits for its time.
restart
silent login
call
wait 1
cut
wait 5
expect entering
barred btn_selectServer
until Shouye

# The wheel goes when nothing tries any more.
restart
silent login
answer login SseAuthState type=2
call
wait 1
cut
wait 1
expect entering
until TextTip 被封号!
expect no entering
tap btn_selectServer
expect SelectSvrWindow
