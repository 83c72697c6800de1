# At level 2 the guide has a third hero sent. Who comes back begins that part anew; who is refused may press again.
start 640x1136
state guildstep=103 level=2 name=刘备 roles=[{rid=110098} {rid=110008} {rid=110001}] arranges=[{position=1 rid=110098} {position=2 rid=110008}]
enter
until tf_wenben 主公，帐下又可多派一员大将上阵，请回【主页】。
wait 0.5
tap btn_shouye
until tf_wenben 点击新开启的阵位。
wait 0.5
tap cell[2]
until tf_wenben 点击此处，选择上阵的武将。
wait 0.5
tap PicItem.btn
until tf_wenben 选择一位得力的将军。
wait 0.5
tap HeroItem[0].bg
until tf_wenben 点击【确定】，让他上阵！
wait 0.5
refuse SceArrangeRole 2010
tap btn_ok
wait 1
expect tf_wenben 点击【确定】，让他上阵！
tap btn_ok
until tf_wenben 三军齐整，请前往【战役】继续征讨！
wait 0.5
tap btn_jianghu
until tf_wenben 兵多将广，何愁大业不成？主公，请！
tap btn_shouye
until Shouye
received SceGuideStep guildstep=0
