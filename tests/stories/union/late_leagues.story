# The list of leagues keeps in step with answers that are refused, or come when nobody waits any more.
start 640x960
state level=30 leagueid=-1
enter
tap shouyeBtn_9
tap join
until JoinItem[3]
wait 1

# An application is marked on the league that it went to, whichever row is open by then.
tap JoinItem[0].body
refuse SceLeagueApply 18118
tap btn3
until TextTip 主公申请联盟过多，请耐心等待
expect no JoinItem[0].statusTxt 已申请
tap JoinItem[1].body
wait 1
silent SceLeagueApply
tap btn3
pass 17
tap JoinItem[0].body
push SseLeagueApply
wait 1
expect no JoinItem[0].statusTxt 已申请
expect JoinItem[1].statusTxt 已申请
expect btn3 申请加入

# An answer marks the league that it names, though an older application has had none.
silent SceLeagueApply
tap btn3
pass 17
tap JoinItem[2].body
wait 1
tap btn3
until JoinItem[2].statusTxt 已申请
expect no JoinItem[0].statusTxt 已申请

# A new list comes while a finger lies on a button of the open row.
silent SceLeagueList
tap change
pass 17
drag btn2 0 0 hold
push SseLeagueList page=2 list=[{leaguename=丹阳兵 leagueid=6 leaguelv=1 leaguemembercount=3} {leaguename=白毦兵 leagueid=8}]
wait 0.1
lift
wait 1
expect JoinItem[0].nameTxt 丹阳兵
received no SceLeagueInfo

# Leagues that come after the lord has left are the ones that he finds on his return.
tap back
until UnionInitPage
push SseLeagueList page=2 list=[{leaguename=青州兵 leagueid=7 leaguelv=1 leaguemembercount=3}]
wait 1
refuse SceLeagueList 18121
tap join
wait 1
expect no JoinItem[1]
expect JoinItem[0].nameTxt 青州兵
