# An answer that never comes does not shift the later ones onto other applicants.
start 640x960
state level=30 leagueid=1500
enter
answer SceLeagueApplyList SseLeagueApplyList applylist=[{uid=a name=廖化 level=50} {uid=b name=周仓 level=40} {uid=c name=马岱 level=30} {uid=d name=王平 level=20}]
tap shouyeBtn_9
until jiaobiao._num 4
tap joinBtn
until ApplicationRow[3]
wait 1

# The leader tries again.
silent SceLeagueApplyApprove
tap ApplicationRow[0].pizhui
pass 17
answer SceLeagueApplyApprove SseLeagueApplyApprove
tap ApplicationRow[0].pizhui
until ApplicationRow[0]._name 周仓
answer SceLeagueApplyApprove SseLeagueApplyApprove
tap ApplicationRow[0].pizhui
until ApplicationRow[0]._name 马岱

# He gives up, and comes back to a new list.
silent SceLeagueApplyApprove
tap ApplicationRow[0].pizhui
pass 17
answer SceLeagueApplyList SseLeagueApplyList applylist=[{uid=c name=马岱 level=30} {uid=d name=王平 level=20}]
tap _ret
wait 1
tap joinBtn
until ApplicationRow[1]._name 王平
wait 1
answer SceLeagueApplyApprove SseLeagueApplyApprove
tap ApplicationRow[1].jujue
until no ApplicationRow[1]
expect ApplicationRow[0]._name 马岱

# He decides on somebody else: either may have been let in, so he sees the list anew.
answer SceLeagueApplyList SseLeagueApplyList applylist=[{uid=a name=廖化 level=50} {uid=b name=周仓 level=40} {uid=c name=马岱 level=30}]
tap _ret
wait 1
tap joinBtn
until ApplicationRow[2]
wait 1
silent SceLeagueApplyApprove
tap ApplicationRow[0].pizhui
pass 17
answer SceLeagueApplyApprove SseLeagueApplyApprove
answer SceLeagueApplyList SseLeagueApplyList applylist=[{uid=a name=廖化 level=50} {uid=c name=马岱 level=30}]
tap ApplicationRow[1].pizhui
until ApplicationRow[1]._name 马岱
expect ApplicationRow[0]._name 廖化

# Nor does a lost line take what the leader has just written in the notice.
tap _ret
until UnionHome
wait 1
tap UnionHome.pen
wait 1
type 大事
cut
wait 1
tap banner2
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
wait 1
expect desTxt 同心协力，共图大业！大事
