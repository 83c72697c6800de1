# A run that was left goes on at its gate; the fifth gate's reward is told in full.
start 640x960
state level=16 vip=2 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
answer SceBloodInfo SseBloodInfo currentRound=4 leftbattle=2 maxbattle=3
tab BattleTab
until RoundTab
expect tf_level 4
push SseBloodInfo currentRound=5 leftbattle=2 maxbattle=3
push SseBloodBattle reward={starcount=20 starcountmax=3 goldreward=157500 goldperstar=500 rewarditem=[-12 210004] rewardcount=[600]}
until RewardTab
wait 1
expect tf_num_1 157500
expect tf_num_2 600
expect tf_num_3 1
tap ico_daoju_1
wait 1
expect no InfoWindow

# The run ends with the day, and with it goes its reward: the next run begins with the choice of its buff.
answer SceBloodInfo SseBloodInfo currentRound=0 leftbattle=3 maxbattle=3 premaxstar=12 prebuffadd=10
pass 43200
until HomePage
wait 1
tap btn_start
until BuffSelect
