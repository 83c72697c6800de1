# At midnight an open war map has the new day's fights. The city that the lord looks at stays open, and he fights there.
start 640x960
state level=33 leagueid=1500
pass 42900
enter
feature 32
until UnionHome
wait 1
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=false count1=0
tap fightBtn
until tf_txt1 剩余剿匪次数 0
tap chengchi3
until jiaofeiTip
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=false count1=5
pass 400
until tf_txt1 剩余剿匪次数 5
tap jiaofeiTip.btn
received SceLeagueWar
