# Two quick taps are one: what the first one opens lies under the finger and must not take the second.
start 640x960
state leagueid=1500
enter

# The picker leads to the preview, not past it.
tap shouyeBtn_1
until HeroItem
wait 0.5
tap HeroItem[1].btn_chuangong
until ChuanGong
tap xianji
until SelectTab
wait 0.4
tap HeroItem[0]
twice btn_ok
wait 1
received no SceRoleTransfer
expect previewMc

# A friend's row opens the choice, and deletes nobody.
feature SHOW_FRIEND
until FriendItem
wait 1
twice FriendItem[1].ground
until FriendOperateWindow
wait 1
expect FriendOperateWindow

# A won stage's row opens its window, and starts no sweep.
feature SHOW_MISSION
until TaskItem
wait 1
twice TaskItem[0].click_mc
until TaskInfoWindow
wait 1
received no SceTaskBAT
expect TaskInfoWindow

# Whoever taps on steadily is heard again each half second, whichever letter comes under his finger.
tap TaskInfoWindow.btn_close
tap btn_shouye
wait 1
tap btn_chuanshu
until MailItem
wait 1
expect MailItem[1].tf_msg 恭喜您获得当日官衔俸禄：银两10000
drag MailItem[0].btn_1 0 0 hold
lift 0.4
drag MailItem[0].btn_1 0 0 hold
lift 0.4
drag MailItem[0].btn_1 0 0 hold
lift 0.4
expect no MailItem[0].tf_msg 恭喜您获得当日官衔俸禄：银两10000

# What plain taps open or uncover takes no second one either: no window opens anew behind a cross, no soul is burnt.
tap btn_shouye
wait 1
tap UIUserInfo.clickArea
until UserInfoWindow
wait 1
twice UserInfoWindow.btn_close
wait 1
expect no UserInfoWindow
tap btn_misc
wait 1
twice configBtn
wait 1
expect no SendMsgWindow
tap btn_shouye
wait 1
twice btn_7day
until DayItem[0]
wait 1
expect no InfoWindow
feature SHOW_MI_CE
until SecretItem[1]
wait 1
twice SecretItem[1].btn_shengji
until IconItem[0]
wait 1
tap btn_peiyang
wait 1
received no SceCheatsUpgrade

# The traveller stands under the help's cross, and his fourth step costs silver.
feature SHOW_HORSE
until HorseScene
wait 1
tap item1
received SceHorseTravel
wait 3
tap item2
received SceHorseTravel
wait 3
tap item3
received SceHorseTravel
wait 3
tap btn_help
wait 1
twice btn_close
wait 1
received no SceHorseTravel

# The question that its own button asks again is a new one.
feature SHOW_GRAINTAB
until GrainTab
until tf_trans
wait 1
tap btn_enter
until GrainRoad
wait 1
tap btn_start
until GrainSelectCar
push SseUpdateUser cash=0
wait 1
tap btn_call
until AlertWindow
wait 1
twice AlertWindow.btn_chongzhi
wait 1
expect AlertWindow

# Two taps on the pen open the writing, and publish nothing.
tap AlertWindow.btn_left
tap GrainSelectCar.btn_close
tap btn_exit
answer SceLeagueLoad SseLeagueLoad leagueid=1500 leaguename=桃园 leaguepos=3 leaguelevel=3 leaguemembercount=5
feature SHOW_UNION
until UnionHome
wait 1
twice UnionHome.pen
expect no TextTip
type 大事
wait 1
received no SceLeagueNotice
