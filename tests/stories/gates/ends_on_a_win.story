# The server ends the run during a fight that is won: nothing starts the next one unasked.
start 640x960
state level=16 vip=2 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tab BattleTab
wait 1
tap btn_start
until BuffSelect
tap btn_atk
until RoundTab
received SceBloodStart
silent SceBloodStart
tap msg_3.btn_fight
until skipBtn
received SceBloodStart
answer SceBloodInfo SseBloodInfo leftbattle=2 maxbattle=3
push SseBloodEnd
# The next gate, which was asked for, is no longer awaited.
wait 14
expect no TextTip
tap skipBtn
until BloodBattleResult
tap btn_replay
until no BloodBattleResult
until BloodBattleResult
tap btn_close
until BloodFinishWindow
wait 1
tap close_btn
wait 1
expect HomePage
received no SceBloodStart
