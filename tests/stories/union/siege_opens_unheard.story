# The siege opens while the line is down: the war's map shows it once the line is back.
start 640x960
state level=33 leagueid=1500
enter
tap shouyeBtn_9
until UnionHome
wait 1
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=false count1=5
tap fightBtn
until tf_type 备战期
cut
wait 1
answer SceLeagueWarLoad SseLeagueWarLoad isInWar=true count1=3
tap chengchi0
tap jiaofeiTip.btn
until TextTip 网络连接出现问题，请重试
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close
until tf_type 攻城期
