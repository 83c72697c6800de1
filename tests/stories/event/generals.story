# A famous general is recruited; the next one waits on his scroll, and a poor lord is led to recharging.
start 640x960
state level=30 cash=100 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009}]
enter
tab GreatSoldierTab
expect btn_help 说明
until zhao_btn.value_txt 50
expect foot.dec_txt 初次招募花费最少，良机莫失！
wait 4
shot general.png
tap zhao_btn
received SceActiveReward
until RecallWindow
wait 2
shot recruited.png
push SseUpdateUser cash=10
tab GreatSoldierTab
expect no zhao_btn.value_txt 50
expect keepValueBar
shot next.png
tap zhao_btn
until AlertWindow
received no SceActiveReward

# When a recruit stays unanswered nobody knows who is next: the button asks for that before it pays again.
tap AlertWindow.btn_left
push SseUpdateUser cash=1000
silent SceActiveReward
tap zhao_btn
received SceActiveReward
pass 20
tap zhao_btn
received SceActiveFomous
received no SceActiveReward
tap zhao_btn
received SceActiveReward
