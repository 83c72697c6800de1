# The web server is away at the start; when it is back, the login screen appears by itself.
down
start
until TextTip 进入游戏出错
expect no Login_NEW_Window.enter
shot down.png
wait 12
up
web getServerInfo.card nonsense
until Login_NEW_Window.enter
enter
expect Shouye
