# A tester chooses his user id before the store is asked.
start 640x960 edition=gm
until GMLoginWindow
wait 0.5
shot tester.png
tap tf_zhanghao
type local
tap tf_mima
type 10001234567890
tap btn_ok
until Login_NEW_Window.enter
expect no GMLoginWindow

# He comes as that user, with the testers' secret in place of his own.
call
asked pushToken.card uid=10001234567890
until TextTip 报告主公，网络出现问题啦
master 5072948137569wz
enter
expect Shouye
