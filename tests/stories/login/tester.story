# A tester chooses his user id before the store is asked.
start 640x960 edition=gm
until GMLoginWindow
wait 0.5
shot tester.png
tap tf_mima
type 10001234567890
tap btn_ok
until Login_NEW_Window.enter
expect no GMLoginWindow
