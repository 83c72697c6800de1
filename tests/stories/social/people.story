# Chat and friends.
start 640x960
enter
tap btn_liaotian
until TalkScene
until ChatLine
wait 1
shot chat.png
tap btn_1
until SendMsgWindow
wait 1
shot write.png
