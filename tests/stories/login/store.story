# The store's login is refused once; then its player picks a server and enters.
web payItems.xml <items><item itemId="cash" salePrice="6"/><item itemId="cash" salePrice="30"/></items>
start edition=refused
until PracticeStore.tf_info 登录已取消
wait 0.4
shot store.png
until Login_NEW_Window.enter
expect account.tf 桃园主公
expect no btn_login
expect no btn_regist
expect srvName 隆中对策
wait 1
shot login.png

tap btn_selectServer
wait 0.5
shot servers.png
tap btn_close
expect srvName 隆中对策
tap btn_selectServer
tap server[1]
expect srvName 官渡鏖兵
expect btn_selectServer.num 2区

enter
expect Shouye
expect no Login_NEW_Window
asked getInGame.card way=facebook userName=3600012345 serverId=1 qudao=360
asked pushToken.card serverid=1 pushToken=practice-device-token

# Of two tiers with one id the last gives the price.
buy cash
until PracticeStore
until no PracticeStore
asked pay_qh.card amount=3000
