# Ingots end the wait after an attack, at the prices of the boss that is fought.
start 640x960
state level=30 vip=1 cash=35 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
tab WorldBossTab 1
until btn_start
tap btn_start
until btn_attack
push SseActiveWorldBossLoad type=0 time=9000 fireRelive=500 Relive=300
tap btn_attack
until skipBtn
tap skipBtn
until BossGiftWindow
tap btn_report
until no BossGiftWindow
until BossGiftWindow
tap btn_ok
until btn_fire
expect tf_fire 20
expect tf_rebirth 10
received SceActiveWorldBossBattle battletype=0

tap btn_fire
received SceActiveWorldBossBattle type=1 battletype=1
until BossGiftWindow
tap btn_ok
until tf_count 主公已经攻击2次
tap btn_fire
wait 1
received no SceActiveWorldBossBattle
tap btn_rebirth
received SceActiveWorldBossBattle type=1 battletype=2
until BossGiftWindow
tap btn_ok
until tf_count 主公已经攻击3次
tap btn_exit
until EventScene
expect btn_shouye
agree
