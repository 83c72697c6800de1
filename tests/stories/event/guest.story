# The lord wins a beauty from her host, gives her silver for a gift, and sees her off.
start 640x1136
state level=12 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tab PeriGiftTab
until btn_showList
wait 1
tap btn_showList
until MeiGiftItem[2]
tap MeiGiftItem[2].look_btn
expect TextTip 时间未到，您还不能邀请！
wait 0.5
shot list.png
tap MeiGiftItem[0].look_btn
expect no MeinvGiftWindow
until skipBtn
tap skipBtn
until BattleResult
wait 1
tap BattleResult.btn_close
wait 1
tab PeriGiftTab
until zhao_btn
expect tf_name 貂蝉
wait 1
tap zhao_btn
until RewardInfoWindow
tap closeBtn
wait 1
expect mask_mc
shot host.png
expect btn_viewList 查看美女
expect btn_giveUp 放弃美女
tap btn_giveUp
until tf_invite
agree

# A beauty without a big gift shows none, whatever the last one had.
push SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 ownname="桃园主公" lefttime=600 pathid=[210013] id=[1] idleft=[1] needgold=10}]
until contentMc.item_1
expect no item_7
