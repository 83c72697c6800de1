# Midnight comes during the fight at the fifth gate: its reward is told all the same, until the player goes on.
start 640x960
state level=16 vip=2 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
answer SceBloodInfo SseBloodInfo currentRound=4 leftbattle=2 maxbattle=3
tab BattleTab
until RoundTab
received SceBloodStart
wait 1
tap msg_3.btn_fight
until skipBtn
push SseBloodInfo currentRound=5 leftbattle=2 maxbattle=3
pass 43300
received SceBloodStart
received SceLevelRewardList
answer SceBloodInfo SseBloodInfo currentRound=5 leftbattle=2 maxbattle=3
tap btn_close
received SceLevelRewardList
wait 3
expect RewardTab
received no SceBloodStart
tap btn_continue
received SceBloodStart
until RoundTab

# Once it is dismissed, a run that was left goes on by itself.
answer SceBloodInfo SseBloodInfo currentRound=5 leftbattle=2 maxbattle=3
tab BattleTab
received SceBloodStart
until RoundTab
