# The choice of a card outlasts a refusal, a lost line and a detour, and always leads back to the formation.
start 640x960
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap skill3
until ChangeItem
wait 0.5
tap CardItem[2]
refuse SceArrangeSlot 2008
tap btn_ok
until TextTip 将技能卡位置
received SceArrangeSlot position=1 sid=3
answer SceLoginNotice SseLoginNotice
cut
wait 1
request SceInit
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close
tap btn_ok
received SceArrangeSlot position=1 sid=3
until ZhenXing
agree

# A horse is upgraded on the way.
wait 0.5
tap horse
until InfoWindow
tap InfoWindow.btn_left
until ChangeItem
wait 0.5
tap CardItem[1].pic_mc
until InfoWindow
tap InfoWindow.btn_right
until HorseUpgrade
wait 0.5
tap btn_exit
until ChangeItem
wait 0.5
tap CardItem[1]
tap btn_ok
received SceArrangeSlot position=1 sid=7
until ZhenXing

# An answer that comes when the player has gone on leads nowhere.
wait 0.5
tap item1
until InfoWindow
tap InfoWindow.btn_right
until ChangeItem
wait 0.5
tap CardItem[0]
silent SceArrangeSlot
tap btn_ok
pass 20
tap btn_jishi
until Shop
push SseArrangeSlot result=0
wait 1
expect Shop

# A fight that is reported late comes in between; the slot is still the same.
tap btn_shouye
wait 1
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap item1
until InfoWindow
tap InfoWindow.btn_right
until ChangeItem
wait 0.5
tap CardItem[1]
received SceArrangeSlot
push SseTaskDo tid=190001 battle={a1=[{position=1 rid=110001 xue=1000}] a2=[{position=2 rid=110104 xue=900}] rounds=[{side=true position=1 stype=1 round=0 damage=[{side=false position=2 damage=-900 hit=1}]}] result={star=3}}
until BattleResult
wait 1
tap btn_close
until ChangeItem
wait 0.5
tap btn_ok
received SceArrangeSlot position=1 sid=4
