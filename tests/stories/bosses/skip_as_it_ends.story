# A finger that still lies on "跳过" when the attack on a boss ends doesn't open its gifts once more.
start 640x960
state level=30 arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
tab WorldBossTab 1
until btn_start
tap btn_start
until btn_attack
tap btn_attack
until skipBtn
drag skipBtn 0 0 hold
until BossGiftWindow
lift
wait 1
tap BossGiftWindow.btn_ok
until WorldBossBattle
wait 1
expect no BossGiftWindow
