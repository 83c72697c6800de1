# What is due at the login is only noted; what a won task opens is announced after its fight.
start 640x960
state level=4 tasks=[{tid=190010 star=1} {tid=190013}] guide=[{type=4 flag=true}]
enter
wait 1
expect no FunctionGuideWindow
received ScePlayerGuide guidestep=1
push SseTaskDo tid=190013 battle={a1=[{position=1 rid=110001 xue=100}] a2=[{position=1 rid=110104 xue=100}] rounds=[{side=true position=1 stype=1 damage=[{position=1 damage=-100 side=false hit=1}]}] result={star=3}}
until BattleResult
expect no FunctionGuideWindow
wait 1
tap btn_close
until FunctionGuideWindow.tf1 强化装备
received ScePlayerGuide guidestep=3
wait 0.6
tap go_btn
until Zhuangbei

# What the lord is too low for only says so.
feature SHOW_BLOOD
until TextTip 该功能11级开放，先去打战役磨练自己吧
feature SHOW_ZHENG_TAO
feature SHOW_MI_CE
feature SHOW_HORSE
feature SHOW_JIANGXINGLU
feature SHOW_PRESTIGE_SHOP
wait 1
expect Zhuangbei
