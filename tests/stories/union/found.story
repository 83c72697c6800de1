# A lord founds a league, leads it, gives to it, and looks into every room of its hall.
start 640x960
state level=25 gold=100000 cash=100 leagueid=-1
enter
tap shouyeBtn_9
until UnionInitPage
wait 1
shot entry.png
tap create
until UnionCreate
tap sure
until TextTip 请输入联盟名称！
tap name_txt
type 桃园<b>义军
wait 0.5
shot create.png
tap sure
received SceLeagueCreate name=桃园<b>
until UnionHome.nameTxt 桃园<b>
until jiaobiao._num 3
expect numTxt 人数:9/26
wait 2

# The notice: a tap into it places the caret, a tap elsewhere publishes it.
tap notice
type ，共襄盛举
tap notice
type 大事
wait 0.5
received no SceLeagueNotice
tap nameTxt
received SceLeagueNotice notice=同心协力，共图大业！，大事共襄盛举
until TextTip 修改公告成功！
wait 1
shot home.png

# Who wants to join.
tap joinBtn
until ApplicationRow[2]
expect tf_yuanbao 80
wait 1
shot applications.png
tap ApplicationRow[0].pizhui
received SceLeagueApplyApprove ret=1
until no ApplicationRow[2]
tap _ret
until numTxt 人数:10/26
expect jiaobiao._num 2

# Members and what has happened.
tap memberBtn
until MemberItem[5]
wait 1
tap MemberItem[2].body
wait 1
shot members.png
tap promotionBtn
until tf_word_2 主公，确定要提拔这位成员吗？
tap btn_chongzhi
received SceLeaguePosition newpos=2
until MemberItem[2].titleTxt 副盟主
wait 1
tap MemberItem[1].body
tap fireBtn
tap btn_chongzhi
received SceLeagueKick
received SceLeagueInfo
wait 1
expect no ChooseItem
tap tab_event
until LogLine
wait 1
shot events.png
tap back

# Gifts.
tap donatBtn
until yinBtn 捐献0/3
tap yinBtn
until yinBtn 捐献1/3
until LogLine
tap jinBtn
until jinBtn 捐献1/3
expect tf_yuanbao 60
expect jin_num 50
wait 1
shot donate.png
tap tab_rank
until RankItem[5]
expect RankItem[1].rankTxt 2
expect no RankItem[1].tf_rank 1
wait 1
shot donors.png
tap back

tap titleBtn
until OfficialItem.txt1 当前官衔
wait 1
shot offices.png
drag panel._mask -310 0
until OfficialItem.txt2 县令
expect OfficialItem.txt1 查看官衔
tap help
wait 0.5
shot help.png
tap ret
tap rankBtn
until SinglePanel[5]
tap union
wait 1
tap SinglePanel[1].body
until UnionInfo
wait 1
shot details.png
tap btn_close
wait 0.5
shot rankings.png

# A leader's name may be longer than that of his league.
answer SceLeagueRank SseLeagueRank list=[{leaguename=铜雀台盟军 chairmanname=诸葛孔明司马仲达 level=9 count=40 rank=1}]
tap union
until SinglePanel.txt3 诸葛孔明司马仲达
wait 1
shot leader.png
