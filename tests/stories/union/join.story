# A lord looks for a league, applies, is taken in, and leaves again.
start 640x1136
enter
tap shouyeBtn_9
tap join
until JoinItem[4]
tap search_btn
until TextTip 输入联盟名或联盟ID
tap JoinItem[1].body
wait 1
tap btn3
received SceLeagueApply cancel=false
wait 1
expect JoinItem[1].statusTxt 已申请
expect btn3 取消申请
shot join.png
tap btn2
until UnionInfo
wait 1
shot info.png
tap btn_close
tap back

# The leader takes him in.
wait 20
tap btn_shouye
tap shouyeBtn_9
until UnionHome
wait 1
shot member.png
tap joinBtn
until TextTip 盟主或副盟主才有权限批准入盟申请
tap rankBtn
wait 1
shot prestige.png
tap ret
tap memberBtn
until MemberItem[4]
