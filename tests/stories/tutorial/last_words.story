# Who taps the last lit button twice still reads the guide's last words.
start 640x960
state guildstep=105 level=2 name=刘备 roles=[{rid=110098} {rid=110008}] arranges=[{position=1 rid=110098} {position=2 rid=110008}] tasks=[{tid=190001 star=3} {tid=190002 star=3} {tid=190003 star=0}]
enter
until tf_wenben 点击【战役】，继续征讨！
wait 0.5
twice btn_jianghu
until tf_wenben 阵中若有空位，可到【集市】招募武将。主公，请！

# Under them and after them one arrow points at the next task.
wait 1.3
expect TaskScene.jiaoxue_arrow
expect no TaskScene.jiaoxue_arrow[1]
tap TaskChainItem[1]
until no tf_wenben
wait 1
expect TaskScene.jiaoxue_arrow
expect no TaskScene.jiaoxue_arrow[1]
