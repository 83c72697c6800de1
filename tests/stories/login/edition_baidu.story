# A store with accounts: its own login comes first, then the form, as the device would play.
start 1080x2400 edition=baidu
until LoginWindow.enter
expect no btn_selectServer
tap enter
until PracticeStore
until RegistWindow
expect const_name 输入账号:
wait 0.5
shot baidu_form.png
tap btn_cancel
expect btn_play 快速开始
expect tf_choice 点击选区
expect tf_fuwuqi_name 隆中对策
wait 0.5
shot baidu.png

# The web server's own words are not for the player.
web login_server.card error no registed user
tap btn_play
until TextTip 进入游戏出错
wait 3

# An address keeps every character but its blanks, and the failed entry has left nothing behind.
tap btn_regist
wait 0.5
tap tf_zhanghao
type yun +1@changshan.cn
key enter
type abc123
key enter
type abc123
tap btn_ok
until LoginWindow.tf_title yun+1@changshan.cn
asked regist.card name=yun+1@changshan.cn pass=abc123
asked login_server.card source=regist platcode=baidu serverid=
until no WaitingWindow
wait 1
expect no RegistWindow
expect btn_play 进入游戏
tap btn_play
until Shouye
asked login_server.card source=regist openid=yun+1@changshan.cn platcode=baidu serverid=3

# The game server wants the login once more: it goes out in the same words.
answer login SseAuthState type=1
cut
state cash=77
wait 1
request SceShopItems
asked login_server.card source=regist openid=yun+1@changshan.cn platcode=baidu serverid=3
until tf_yuanbao 77
