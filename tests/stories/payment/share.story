# The Facebook edition has its own currency, and rewards sharing once a day.
start 640x960 edition=fbtw
state sharedata={sharecount=0 flag=false}
until FacebookLoginWindow.btn_play
wait 1
tap btn_play
until Shouye
wait 2
tap LoginGiftWindowNew.btn_close
tap LoginGiftWindow.close
feature SHOW_CHONGZHI
until PayItem[0].symbol.tf_dollar NT$
feature SHOW_CONFIG
wait 1
drag ListItem[3] 0 -500
wait 1
tap ListItem[4]
until GameShareWindow
received SceShareList
expect isGot_tf 请在开始游戏时登录Facebook账号
expect no shareBtn
shot share_outside.png
tap GameShareWindow.btn_close

facebook 10086 赵子龙
tap ListItem[4]
expect isGot_tf 今天尚未领取
expect no day1.haveGot
tap shareBtn
received SceShare
until isGot_tf 今天已经领取
expect day1.haveGot
shot shared.png
tap shareBtn
received no SceShare
received no SceShareList

# The next day's reward can be had without a new login.
pass 86400
until isGot_tf 今天尚未领取
tap NativeAlert.btn_left
tap shareBtn
received SceShare
