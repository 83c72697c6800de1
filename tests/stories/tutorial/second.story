# At level 2 the guide has a third hero sent. Who comes back begins that part anew; who is refused is led to try again.
start 640x1136
state guildstep=103 level=2 name=刘备 roles=[{rid=110098} {rid=110008} {rid=110001}] arranges=[{position=1 rid=110098} {position=2 rid=110008}]
enter
until tf_wenben 又可多派一将上阵了，请回【主页】。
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
received SceArrangeRole
follow
received SceArrangeRole
agree
received SceGuideStep guildstep=0
