# The carrier's edition has a game menu before the game. Its switches are kept.
start edition=cmcc
until LoginWindow.btn_menu 游戏菜单
wait 1
shot carrier.png
tap btn_menu
wait 0.6
expect GameMenuWindow.ListItem[5].tf_name 退出游戏
tap GameMenuWindow.ListItem[0].btn
expect GameMenuWindow.ListItem[0].btn.tf 已关闭
shot menu.png
tap GameMenuWindow.ListItem[4]
browsed https://games.example/
tap GameMenuWindow.btn_close
wait 0.5
tap btn_menu
expect GameMenuWindow.ListItem[0].btn.tf 已关闭
tap GameMenuWindow.btn_close
wait 0.5
tap enter
until Shouye
asked login_server.card source=local serverid=3
