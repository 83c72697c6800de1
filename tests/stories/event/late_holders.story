# The holders of one chip come late, when another one's are awaited: they are nobody's to be robbed of that one.
start 640x960
state level=30 cash=500 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009}]
enter
tab SkillTab 150032
push SseFragmentUpdate fragment=[{type=200014 count=0} {type=200015 count=0}]
wait 0.5
silent SceFragUser
tap canpian_1
received SceFragUser fragment=200014
pass 20
silent SceFragUser
tap canpian_4
received SceFragUser fragment=200015
push SseFragUser fragment=200014 user=[{uid=1001 username=张燕 level=30}]
wait 1
expect no BookFightTab
push SseFragUser fragment=200015 user=[{uid=1002 username=管亥 level=30}]
until BookFightListItem[0].tf_name 管亥

# The same when another batch is awaited.
wait 0.5
silent SceFragUser
tap btn_jixu.btn
received SceFragUser fragment=200015
push SseFragUser fragment=200014 user=[{uid=1001 username=张燕 level=30}]
wait 1
expect BookFightListItem[0].tf_name 管亥
push SseFragUser fragment=200015 user=[{uid=1003 username=何仪 level=30}]
until BookFightListItem[0].tf_name 何仪
