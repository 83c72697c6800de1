# The activities are loaded anew while the lord is at one of them: he stands where he has chosen to.
start 640x960
state level=30 gold=900000 cash=5000
pass 42900
enter

# After a lost line, before the golden treasure, though the news lies above him.
tab ChuHanTab
until num_txt 今日还可开启5次
wait 1
tap tab_btn.juepin_btn
until need_yuanbao_txt 100
cut
wait 1
request SceLoadRole
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
until need_yuanbao_txt 100

# At midnight.
pass 400
until num_txt 今日还可开启5次
wait 1
tap find_btn
received SceActiveTreasureLottery stage=3
until RewardInfoWindow
wait 1
tap RewardInfoWindow.closeBtn

# Who opens the treasures himself begins at the first.
tab ChuHanTab
until need_yuanbao_txt 10000

# After a fight of the world trend that has won the first chips of some skills.
tab WorldTrendTab
wait 2
tap main.tab2
wait 1
tap btn_fight
received SceBattleActiveWorld nId=2
until BattleScene
give 200007 1
give 200011 1
give 200014 1
give 200001 1
wait 60
tap btn_close
wait 1.5
tap RewardInfoWindow.btn_right
wait 2
tap foot.btn_fight
received SceBattleActiveWorld nId=2
