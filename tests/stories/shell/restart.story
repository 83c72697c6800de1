# The program ends and starts again; the server goes on with the same player.
state cash=4321
start
enter
until UIUserInfo.tf_yuanbao 4321
restart
enter
until UIUserInfo.tf_yuanbao 4321
shot restart.png
