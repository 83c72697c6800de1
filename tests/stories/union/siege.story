# What a lord may do at a city, when the map refuses by itself, and how garrisons move.
# The newer table has a city more than the map has places.
table Alliancewar.txt 740017 id=740017 name=交州
start 640x1136
state level=30 gold=100000 cash=500 leagueid=0
enter
answer SceLeagueLoad SseLeagueLoad leagueid=0 leaguename=桃园义军 leaguepos=1 leaguelevel=2
tap shouyeBtn_9
until levelTxt 2
wait 1

# Bandits.
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=false count1=0 cd1=5
tap fightBtn
until tf_txt1 下次剿匪 5秒
tap chengchi0
tap jiaofeiTip.btn
until TextTip 主公您刚刚剿过匪，请歇会再来吧！
until tf_txt1 剩余剿匪次数 0
tap jiaofeiTip.btn
until TextTip 今天已经没有剿匪次数了，请明天再来
tap btn_close

# The siege opens. 洛阳 and 长安 are his league's; nobody holds 许昌, nor 宛城, which anybody may tax.
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=true buffList=[100 0 0 0] totalstar=1 cd1=12 cd2=12 citylist=[{cityid=740001 leaguename=桃园义军 leagueid=0 mastername=廖化 masterlv=20 lueagelv=2 uidlist=[a]} {cityid=740002 leaguename=桃园义军 leagueid=0 mastername=周仓 uidlist=[b c d e f g h i j k]}]
push SseLeagueWarOpen
until UnionSelectStar
tap btn_hp
until TextTip 单项属性不能超过100%
answer SceLeagueBuff SseLeagueBuff bufflist=[100 0 1 0]
tap btn_def
received SceLeagueBuff type=2
until tf_def 1%
tap chengchi2
tap GongChengTip.btn
until TextTip 主公您刚刚攻过城，请歇会再来吧！
tap chengchi1
tap GongChengTip.btn
until TextTip 驻防人数已满

tap chengchi0
expect GongChengTip.btn 驻防
refuse SceLeagueTD 18135
tap GongChengTip.btn
received SceLeagueTD index=740001
until TextTip 已经在此城市驻防
tap chengchi12
tap GongChengTip.btn
until TextTip 主公您刚刚征过税，请歇会再来吧！

until tf_txt2 剩余征税次数 0
tap chengchi12
tap GongChengTip.btn
until TextTip 主公您的征税次数已经用完了！
tap chengchi2
tap GongChengTip.btn
until TextTip 主公您的攻城次数已经用完了！
received no SceLeagueWar

# The last guard of a city moves on.
push SseLeagueTD index=740001 oldindex=740002 uid=b isNPCCity=true
until no chengchi1.union_name 桃园义军
tap chengchi0
until tf_num 2/10
