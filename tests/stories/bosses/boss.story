# The fight against the elephant of the south: others bite, the lord bites, and it ends while he does.
start 640x960
state level=30 cash=15 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
# It is noon, and the north waits for its hour.
tab WorldBossTab 0
until tf_leftTime 距离开始还剩：09:29:45
tab WorldBossTab 1
until tf_time 战斗已经开始5分钟了，赶快参战吧！
expect tf_bossLv 35
expect no resultMc
shot open.png
tap btn_start
until tf_hp 6000000/6000000
expect tf_count 主公已经攻击0次
expect const_rank 排行榜
expect no btn_fire

# Somebody flies at him; the bar shrinks.
until attacker
wait 0.7
shot attack.png
until no digits
expect no tf_hp 6000000/6000000

# The last fifth of his life is a secret.
push SseActiveWorldBossEnter type=1 attCount=2 blood=4000 maxlife=1000 curlife=200
wait 0.5
expect tf_count 主公已经攻击2次
expect tf_hp
shot secret.png

# The end waits for the lord's own attack.
tap btn_attack
received SceActiveWorldBossBattle type=1 battletype=0
until BattleScene
push SseActiveWorldBossEnd type=1 dur=61 attcnt=3 blood=5000 gold=20000 breakdancnt=2 myrank=0 ranklist=[{level=30 name=刘备 blood=5000 uid=1}] killer={level=30 name=刘备 blood=5000 uid=1}
until BossGiftWindow
expect no BossRankWindow
wait 1
shot gift.png
tap btn_ok
until BossRankWindow
expect tf_title 战斗结束
expect BossRankItem[0].finalMc
expect BossRankItem[1].tf_hurt 伤害血量：5000
expect tf_hp 0/1000
wait 1
shot end.png
tap BossRankWindow.btn_close
until EventScene
expect no BossRankWindow

# The other one is closed; his record can be read, and fighting be left to others.
tab WorldBossTab 0
until tf_leftTime
expect no btn_start
wait 1
shot closed.png
tap btn_record
until BossRankWindow
expect tf_title 上次战况
wait 1
shot record.png
tap BossRankWindow.btn_close
until no BossRankWindow
tap aotuMc
tap btn_chongzhi
received SceWorldBossAuto check=1 type=0
until autoArrow
