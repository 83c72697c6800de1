# Cards to turn over after the login; the last one shows what else there was.
start 640x960
enter
push SseLoginGift type=1 giftcount=1 maxcount=2 loginday=2 item=[{itemindex=210004 mincount=2 maxcount=5}] gift=[{itemindex=210004 itemcount=5}]
until LoginGiftWindow
expect no LoginGiftWindow.btn_close
wait 1
shot cards.png
answer SceLoginGift SseLoginGift itemindex=340010 itemcount=3 giftcount=2 maxcount=2 item=[{itemindex=210004 mincount=2 maxcount=5} {itemindex=210013 mincount=1 maxcount=1} {itemindex=-12 mincount=20 maxcount=20}]
tap back[4]
received SceLoginGift
until ghostIcon
until LoginGiftWindow.btn_close 关闭
wait 1
shot revealed.png
tap LoginGiftWindow.btn_close
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close

# The calendar stamps today.
push SseLoginDayReward loginday=3 item=[{itemindex=210004 itemcount=10} {itemindex=-11 itemcount=100000} {itemindex=210013 itemcount=2} {itemindex=-12 itemcount=50} {itemindex=210012 itemcount=1} {itemindex=210010 itemcount=1} {itemindex=210018 itemcount=1}]
until tf_reward 连续登录7天，即可获得金宝箱！
expect mark2
expect no mark3
until mark3
expect num2 10万
expect no mark4
expect no item8
wait 1
shot calendar.png
tap LoginGiftWindowNew.btn_close

# Codes: the form is checked here, the rest by the server.
codes
tap cdkeyIcon
until CDKeyWindow
tap input_cdkey
type BRIM-short
tap btn_ok
until TextTip 无效的CDKEY
received no SceCDKey
tap input_cdkey
type 2345678901
expect input_cdkey BRIM2345678901short
wait 1
shot code.png
refuse SceCDKey 18072
tap btn_ok
until TextTip CDKEY已经使用
expect input_cdkey BRIM2345678901short
tap btn_ok
received SceCDKey cdkey=BRIM2345678901short
until tf_title 获得物品
expect no CDKeyWindow
wait 1
tap btn_ok
wait 1
tap inviteKeyLogo
until key_tf TY520
tap gotBtn
until TextTip 请输入正确的邀请码
tap input_tf
type ZX888
# What was typed is still there at the next opening.
tap InviteKeyWindow.btn_close
tap inviteKeyLogo
expect input_tf ZX888
wait 1
shot invite.png
tap gotBtn
received SceInviteCode invitecode=ZX888
until RewardInfoWindow
expect no InviteKeyWindow
tap btn_right
wait 1
tap inviteKeyLogo
until cannot_tf
expect no gotBtn
wait 1
shot invited.png
