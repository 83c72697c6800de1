# A lord looks for a league, applies, is taken in, and leaves again.
start 640x1136
state Prestige=9000
enter
tap shouyeBtn_9
tap join
until JoinItem[4]
tap search_btn
until TextTip 输入联盟名或联盟ID
tap search_txt
type 铜雀
tap search_btn
received SceLeagueSearch key=铜雀
until JoinItem[0].nameTxt 铜雀台
expect no JoinItem[1]
tap change
received SceLeagueList page=0
until JoinItem[4]
wait 1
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
wait 1

# A member can only write to others and look at them; a vice leader can also dismiss members.
tap MemberItem[2].body
expect talkBtn
expect no fireBtn
tap back
until UnionHome
wait 1
push SseLeagueLoad leagueid=1002 leaguepos=2 leaguelevel=2
wait 1
answer SceLeagueInfo SseLeagueInfo info={list=[{uid=a name=廖化 pos=1 prestige=9} {uid=b name=周仓 pos=3 prestige=1200} {uid=c name=马岱 pos=2 prestige=85}]}
tap memberBtn
until MemberItem[2].nameTxt 廖化
wait 1
tap MemberItem[1].body
expect no fireBtn
tap MemberItem[2].body
expect fireBtn
expect no promotionBtn

# He leaves, by his own row, which his prestige puts first.
tap tab_member
until MemberItem[4]
wait 1
tap MemberItem[0].body
wait 1
tap quitBtn
tap btn_chongzhi
until UnionInitPage
