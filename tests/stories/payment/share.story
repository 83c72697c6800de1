# Sharing on Facebook is rewarded once a day.
start 640x960 edition=fbtw
until FacebookLoginWindow.btn_play
wait 1
tap btn_play
until Shouye
wait 2
feature SHOW_CONFIG
wait 1
