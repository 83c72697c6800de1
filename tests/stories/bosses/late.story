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

# A fight lasts half an hour at most. Who has looked at one and comes back hours later is told so.
tab WorldBossTab 1
until tf_time 战斗已经开始5分钟了，赶快参战吧！
tap btn_shouye
until Shouye
pass 7200
tab WorldBossTab 1
until BossRankWindow.tf_title 战斗结束
expect BossRankWindow.tf_info 此战历时30分钟，您共攻击0次，造成伤害0。 排名第10，获得银两0，道具0件。
