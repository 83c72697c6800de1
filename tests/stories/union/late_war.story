# The war's map shows only what the server has told, and its windows only what was asked for.
table Alliancewar.txt 740016 id=740015
start 640x960
state level=30 gold=100000 cash=500 leagueid=1500
enter
tap shouyeBtn_9
until UnionHome
wait 1
refuse SceLeagueWarLoad 18130
tap fightBtn
until TextTip 联盟等级不足2级
expect no chengchi0.union_name 桃园义军
expect no chengchi0.lvbg
expect no tf_type 攻城期
expect no tf_hp 10% +15%
expect no peace
shot unknown.png

# A buff that is not named counts as none; the stars are offered once, and in the siege only.
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=true totalstar=2
push SseLeagueWarOpen
until UnionSelectStar
push SseLeagueWarScoreList type=2
until WindowEnd
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=false totalstar=2
push SseLeagueWarOpen
until tf_type 备战期
expect no UnionSelectStar
tap WindowEnd.close

# News takes the place of the hint, and a comma in a name is part of the name.
expect peace
push SseLeagueWarBroadCast type=0 leagueName="忠,义" playerName=马超 cityindex=740003 starcount=0
until LogLine.tf 忠,义的马超攻打许昌, 惨败
expect no peace

# News lowers the overlay, so that he can turn to other tabs before their answers have come.
silent SceLeagueWarScoreList
tap UnionFight.btn
received SceLeagueWarScoreList type=0
push SseLeagueWarBroadCast type=1 leagueName=西凉铁骑 playerName=马超
wait 0.5
tap tab2
until SinglePanel[3]
push SseLeagueWarScoreList type=1 list=[{id=a leaguename=廖化 score=30} {id=b leaguename=周仓 score=50}]
push SseLeagueWarScoreList type=0 list=[{id=9 leaguename=西凉铁骑 score=900}]
wait 1
expect SinglePanel[0].txt1 周仓
expect no SinglePanel[2]
tap tab4
push SseLeagueWarLog type=0 loglist=["0,青州兵,于禁"]
wait 1
expect no UnionFightInfo.LogLine
expect rules
tap UnionFightInfo.close

# The newer table has fifteen cities: the sixteenth place is not on the map.
drag chengchi0 0 -500
drag chengchi6 0 -300
wait 1
expect chengchi7
expect no chengchi15
