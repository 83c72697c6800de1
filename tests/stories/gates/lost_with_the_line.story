# A gate is lost, and its answer with the line, which comes back while home is shown: the page knows that the run is over.
start 640x960
state level=16 vip=2 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
answer SceBloodInfo SseBloodInfo currentRound=4 leftbattle=2 maxbattle=3
tab BattleTab
until RoundTab
wait 1
silent SceBloodBattle
tap msg_1.btn_fight
received SceBloodBattle
received SceInit
cut
wait 2
tap btn_shouye
until Shouye
request SceShopItems
received SceInit
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
answer SceBloodInfo SseBloodInfo currentRound=0 leftbattle=2 maxbattle=3
tap btn_lunjian
until tf_wenben_1 今日已闯关1次，还可闯关2次
