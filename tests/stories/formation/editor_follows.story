# The editor shows the formation that the server holds, whenever that comes.
start 640x960
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap btn_buzhen
until ArrangeSetting
wait 0.5

# A new login drops a move that was not saved, though the formation is the same.
drag hero1 176 340
expect hero8.tf_name 关羽
answer SceLoginNotice SseLoginNotice
cut
wait 1
request SceInit
wait 3
tap NoticeInfoWindow.btn_close
expect hero1.tf_name 关羽
drag hero1 -120 0
wait 1
expect hero1.tf_name 关羽

# Another formation ends the drag under the finger.
drag hero1 176 340 hold
push SseArrangeUpdate arranges=[{position=2 rid=110008}]
wait 0.2
lift
expect no hero8.pic
expect no hero1.pic

# It comes between the press and the move.
push SseArrangeUpdate arranges=[{position=3 rid=110008}]
drag hero2 30 0
wait 1
expect hero3.tf_name 赵云
tap btn_ok
received SceArrangeRole rids=[110008] positions=[3]
