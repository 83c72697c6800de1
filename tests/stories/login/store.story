# The store's login is refused once, then opens the way into the game.
start edition=refused
until PracticeStore
shot store.png
until enter
expect account.tf 桃园主公
expect no btn_login
expect no btn_regist
shot login.png
tap btn_selectServer
shot servers.png
tap nowSvr
tap enter
until Shouye
shot home.png
