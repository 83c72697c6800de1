# A lord takes a city from another league, taxes it, moves to another one, and follows the war.
start 640x960
state level=30 gold=100000 cash=500 leagueid=1500
enter
tap shouyeBtn_9
until UnionHome
wait 1
tap fightBtn
until UnionSelectStar
wait 1
shot stars.png
tap btn_atk
received SceLeagueBuff type=1
until tf_atk 6%
expect tf_type 攻城期
tap chengchi0
until GongChengTip
wait 1
shot city.png
tap btn
received SceLeagueWar type=1 index=740001
until BattleScene
wait 2
expect no btn_shouye
until BattleResult
wait 4
tap btn_close
until RewardInfoWindow
wait 1
tap RewardInfoWindow.closeBtn
wait 1
expect chengchi0.union_name 桃园义军
expect no TaxtionResult
# His heroes have the experience that the result showed.
agree

# Others attack, and he cheers his league on.
tap guwu
until TextTip 鼓舞成功，全属性增加
expect tf_atk 6% +5%
push SseLeagueWarBroadCast type=0 leagueName=西凉铁骑 playerName=马超 playerLv=40 cityindex=740003 starcount=2 leagueid=77 uid=u77 defleaguename=江东子弟 leaguelv=5
wait 0.2
shot map.png
until chengchi2.union_name 西凉铁骑

# His city pays him; the next time its people rise.
tap chengchi0
until GongChengTip.btn 征税
tap GongChengTip.btn
until TaxtionResult
expect tf_silver 350000
wait 1
shot tax.png
tap btn_close
answer SceLeagueWar SseLeagueWar type=2 drop=[{itemid=-11 itemcnt=0} {itemid=0 itemcnt=0}] remaincount=1 cd=300 battle={a1=[{position=1 rid=110001 xue=1000}] a2=[{position=2 rid=110104 xue=5000}] rounds=[{side=false position=2 sid=150004 round=1 damage=[{side=true position=1 damage=-1200 hit=1}]}] result={star=0}}
request SceLeagueWar type=2 index=740001
until BattleResult
wait 3
tap btn_close
until TaxtionResult
wait 1
shot riot.png
tap btn_close

# He moves to the city of a comrade, and his own is left without a guard.
wait 1
tap chengchi11
until GongChengTip.btn 驻防
tap GongChengTip.btn
until TextTip 驻防成功
expect no chengchi0.union_name 桃园义军

# A tax that was fought for and won is told after the fight.
answer SceLeagueWar SseLeagueWar type=2 drop=[{itemid=-11 itemcnt=700} {itemid=0 itemcnt=20}] remaincount=0 cd=300 battle={a1=[{position=1 rid=110001 xue=1000}] a2=[{position=2 rid=110104 xue=500}] rounds=[{side=true position=1 sid=150004 round=1 damage=[{side=false position=2 damage=-1200 hit=1}]}] result={star=3}}
request SceLeagueWar type=2 index=740012
until BattleResult
wait 3
tap btn_close
until tf_silver 700
tap btn_close

# How it stands.
tap UnionFight.btn
until SinglePanel[3]
wait 1
shot ranking.png
tap tab2
until SinglePanel[3]
wait 1
shot war_members.png
tap tab3
until UnionFightInfo.LogLine
wait 1
shot log.png
tap tab4
wait 1
shot rules.png
push SseLeagueWarScoreList type=2 list=[{id=9 leaguename=西凉铁骑 score=900 boxcount=12} {id=1500 leaguename=桃园义军 score=600 boxcount=9} {id=8 leaguename=江东子弟 score=300 boxcount=6}]
until EndItem[2]
wait 1
shot end.png
tap WindowEnd.close
tap UnionFightInfo.close

# The bars come back with the league's home.
expect no btn_shouye
tap back
until UnionHome
expect btn_shouye
