# The carrier's edition has a game menu before the game. Its switches are kept.
start edition=cmcc
until LoginWindow_new.GameMenu 游戏菜单
wait 1
shot carrier.png
tap GameMenu
wait 0.6
expect GameMenuWindow.ListItem[5].tf_name 退出游戏
tap GameMenuWindow.ListItem[0].btn
expect GameMenuWindow.ListItem[0].btn.tf 已关闭
shot menu.png
tap GameMenuWindow.ListItem[3]
wait 0.5
shot about.png
tap NoticeInfoWindow.btn_close
wait 0.5
tap GameMenuWindow.ListItem[4]
browsed https://games.example/
tap GameMenuWindow.btn_close
wait 0.5
tap GameMenu
expect GameMenuWindow.ListItem[0].btn.tf 已关闭
tap GameMenuWindow.btn_close
wait 0.5
tap enter
until Shouye
asked login_server.card source=local serverid=3

# The carrier ends the program, on the back key as from the menu.
ended no
key back
ended
restart
until GameMenu
wait 1
tap GameMenu
wait 0.6
ended no
tap GameMenuWindow.ListItem[5]
ended
