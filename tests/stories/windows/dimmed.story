# What a window dims takes no taps; the bars below it do.
start 1080x2400
state level=36
enter
feature SHOW_RANKSCORE
until RankBonusItem
wait 1
tap RankBonusItem[4].btn_exchange
until DropItemWindow
wait 2
expect scoreMc.tf_score 5100
barred RankBonusItem[6].btn_exchange

# An older window below is dimmed as well.
info 210013 2
wait 0.5
barred DropItemWindow.btn_right

# The bar leads away, and the scene that it opens is awake.
tap btn_shouye
until Shouye
codes
tap inviteKeyLogo
until InviteKeyWindow
wait 1
barred btn_chuanshu
tap InviteKeyWindow.btn_close
push SseLoginDayReward loginday=1 item=[{itemindex=210004 itemcount=10}]
until LoginGiftWindowNew
wait 1
barred btn_chuanshu
tap LoginGiftWindowNew.btn_close
tab RechargeTab
wait 1
feature SHOW_CHONGZHI
until RechargeWindow
wait 1
barred IconItem[2]
tap RechargeWindow.btn_close
tab PeriGiftTab
wait 1
push SseActiveGiftLoad result=0 giftstage=[{stageid=2 roleid=110002 ownname="桃园主公" lefttime=600 pathid=[210013] id=[1] idleft=[1] needcash=20} {stageid=3 roleid=110012 ownname="赵云" lefttime=600}]
until btn_viewList
tap btn_viewList
until MeinvGiftWindow
wait 1
barred btn_giveUp
barred zhao_btn
