# In the ranking the lord's own row shows his formation like any other. A tester knows his user id.
start 640x960 edition=gm
until GMLoginWindow
wait 0.5
tap tf_zhanghao
type local
tap tf_mima
type 10001234567890
tap btn_ok
master 5072948137569wz
enter
push SseBossRank bossrandk=[{uid=10001234567890 name=桃园主公 level=18 roundtotal=5}]
until BossRankItem[0].tf_name 桃园主公
wait 1
tap BossRankItem[0].btn_view
received SceFriendInfo uid=10001234567890
