# A league's leader meets refusals, silences, and news between his requests and their answers.
start 640x960
state level=30 gold=100000 cash=500 leagueid=1500
enter
answer SceLeagueLoad SseLeagueLoad leagueid=1500 leaguename=桃园义军 leaguepos=3 leaguelevel=2 leaguenotice=一、每日捐献三次，不得有误。二、攻城期内听从号令，先取洛阳，再图长安。三、所得秘宝按功分配。四、三日不至者请出联盟。五、同盟之间不得相攻，违者共击之。六、有事留言盟主。七、备战期内多多剿匪，积攒战星。
answer SceLeagueApplyList SseLeagueApplyList applylist=[{uid=a name=廖化 level=30 rank=9} {uid=b name=周仓 level=45 rank=5} {uid=c name=马岱 level=12 rank=1}]
tap shouyeBtn_9
until jiaobiao._num 3
wait 1
shot long_notice.png

# However long the notice is, he can go on writing.
tap notice
key end
type 完
answer SceLeagueNotice SseLeagueNotice
tap nameTxt
until TextTip 修改公告成功！
expect desTxt 一、每日捐献三次，不得有误。二、攻城期内听从号令，先取洛阳，再图长安。三、所得秘宝按功分配。四、三日不至者请出联盟。五、同盟之间不得相攻，违者共击之。六、有事留言盟主。七、备战期内多多剿匪，积攒战星。完

# Each answer settles the oldest decision.
tap joinBtn
until ApplicationRow[0]._name 周仓
tap ranksort
until ApplicationRow[0]._name 马岱
refuse SceLeagueApplyApprove 18113
tap ApplicationRow[2].pizhui
until TextTip 成员已满
silent SceLeagueApplyApprove
tap ApplicationRow[0].pizhui
received SceLeagueApplyApprove uid=c ret=1
push SseLeagueWarBroadCast type=1 leagueName=西凉铁骑 playerName=马超
wait 0.5
silent SceLeagueApplyApprove
tap ApplicationRow[1].jujue
received SceLeagueApplyApprove uid=b ret=0
push SseLeagueApplyApprove
until no ApplicationRow[2]
expect ApplicationRow[0]._name 周仓
push SseLeagueApplyApprove
until no ApplicationRow[1]
expect ApplicationRow[0]._name 廖化
tap _ret

# No ingots are given before their price is on the screen.
refuse SceLeagueDonLoad 18121
tap donatBtn
until TextTip 加载用户
tap jinBtn
tap yinBtn
until TextTip 今日无法再捐献了！
received no SceLeagueDonation
