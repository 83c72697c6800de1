# The device plays at once; later the player binds Facebook, and logs in with it the next time.
start edition=fbtw
until FacebookLoginWindow.btn_play
wait 1
shot facebook.png
tap btn_play
until Shouye
asked login_server.card way=quick openid=02-00-5E-10-00-07 serverid=3
