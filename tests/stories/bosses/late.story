# A boss who is late: his page asks for him at a calm pace, and only while it is seen.
start 640x960
state level=30
enter
tab WorldBossTab 0
until tf_bossLv 30
# So far only he was asked for; the questions are counted from here on.
received no SceActiveWorldBossLoad type=1
answer SceActiveWorldBossLoad SseActiveWorldBossLoad type=0 level=31 time=0
answer SceActiveWorldBossLoad SseActiveWorldBossLoad type=0 level=32 time=0
answer SceActiveWorldBossLoad SseActiveWorldBossLoad type=0 level=33 isopen=1
push SseActiveWorldBossLoad type=0 level=30 time=2
until tf_bossLv 31
wait 4
expect tf_bossLv 31
until tf_bossLv 32
tap btn_shouye
received SceActiveWorldBossLoad
received SceActiveWorldBossLoad
wait 12
received no SceActiveWorldBossLoad
tap btn_lunjian
until btn_start
