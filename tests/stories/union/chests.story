# Before a siege a lord fights bandits; the league's leader shares out what the war has brought.
start 640x1136
state level=30 gold=100000 cash=500 leagueid=1500
enter
tap shouyeBtn_9
until UnionHome
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=false buffList=[10 0 5 0] count1=5 totalstar=2
tap fightBtn
until tf_type 备战期
expect no UnionSelectStar
wait 1
shot peace.png
tap chengchi5
until jiaofeiTip
wait 1
shot bandits.png
tap btn_close
tap back
until UnionHome

tap fenpei
until SinglePanel[5]
wait 1
shot chests.png
tap SinglePanel[1].body
until RewardsTip
tap btn_reduce
expect input_num 1
tap btn_add
wait 1
expect input_num 2
tap input_num
key end
key backspace
type 3
tap btn_reduce
until input_num 2
shot give.png
tap btn_right
received SceLeagueWarBox count=2
until TextTip 分配成功
expect layer.txt 剩余城战秘宝：10
tap tab2
until LogLine
wait 1
shot records.png
tap back
until UnionHome
