# A newer program must be fetched before anything else.
web getServerInfo.card {"version":"1063","appurl":"http://game.example/new","server":"0:桃园结义:1:0"}
start
until ForceUpdate
wait 1
shot outdated.png
expect no Login_NEW_Window.enter
expect no WaitingWindow
tap ForceUpdate.btn_1
browsed http://game.example/new
expect ForceUpdate

# He can still leave.
key back
wait 0.5
shot outdated_leave.png
tap AlertWindow.btn_left
expect ForceUpdate
key back
wait 0.5
ended no
tap AlertWindow.btn_chongzhi
ended
