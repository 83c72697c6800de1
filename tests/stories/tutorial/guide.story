# The guide leads from the first fight to the first weapon: whoever presses what she lights gets through.
start 640x960
newcomer
state guildstep=12 name=刘备 roles=[{rid=110098 level=1 life=3000 attack=900 defence=300 intelligence=900}] arranges=[{position=2 rid=110098}]
enter
until tf_wenben 黄巾为祸乡里，请点击【战役】讨伐！
wait 0.5
tap btn_jianghu
until tf_wenben 兵马已集结，点击【战】，首战必胜！
wait 0.6
shot step13.png
refuse SceTaskDo 4003
tap TaskItem[0].battle_btn
wait 1
tap TaskItem[0].battle_btn
until tf_wenben 旗开得胜！主公用兵如神，请先收兵。
wait 0.5
tap btn_close
# What this fight drops comes first; the guide waits for it.
until RewardInfoWindow
wait 2
expect no tf_wenben
tap RewardInfoWindow.btn_right
until tf_wenben 独木难支，请到【集市】招募武将。
wait 0.5
tap btn_jishi
until tf_wenben 今日有名将慕名而来，快请他出山！
wait 0.5
tap btn_high
until tf_wenben 恭喜主公喜得良将！
wait 1
shot step17.png
apart TutorialNpcWindow RecallWindow.pinjiMc
tap RecallWindow.btn_right
until tf_wenben 新将已到，请回【主页】安排他上阵。
wait 0.5
tap btn_shouye
until tf_wenben 此处尚有空位，点击即可派武将上阵。
wait 0.5
tap cell[1]
until tf_wenben 点击此处，选择上阵的武将。
wait 0.6
shot step20.png
tap PicItem.btn
until tf_wenben 就选这位新来的将军吧。
wait 0.5
tap HeroItem[0].bg
until tf_wenben 点击【确定】，让他披挂上阵！
wait 0.5
tap btn_ok
until tf_wenben 兵强马壮，再往【战役】会一会贼寇！
wait 0.5
tap btn_jianghu
until tf_wenben 点击【战】，全军出击！
wait 0.5
tap TaskItem[1].battle_btn
until tf_wenben 又胜一阵！贼寇败逃，还留下了兵器。
wait 0.6
tap btn_close
until tf_wenben 缴获一把好刀，主公快收下。
wait 0.5
apart jiaoxue_arrow RewardInfoWindow.tf_dec
tap RewardInfoWindow.btn_right
until tf_wenben 好刀当配良将，请回【主页】。
wait 0.6
tap btn_shouye
until tf_wenben 点击武将，查看他的装备。
wait 0.5
tap cell[0]
until tf_wenben 点击武器栏，为他换上兵器。
wait 0.6
shot step29.png
tap itemsMc.item1
until tf_wenben 选择刚刚缴获的兵器。
wait 0.5
tap CardItem[0].info_mc
until tf_wenben 点击【确定】，装备上阵！
wait 0.6
tap btn_ok
until tf_wenben 还有不少功能，点击【更多】看看吧。
wait 0.5
tap btn_misc
until tf_wenben 所得的道具，都收在【包裹】之中。
wait 0.5
tap packBtn
until tf_wenben 万事俱备，请前往【战役】再建新功！
wait 0.6
tap btn_jianghu
until tf_wenben 主公已谙兵法，天下之大，任君驰骋！
wait 0.6
shot step35.png
tap btn_shouye
until Shouye
expect no tf_wenben
received SceGuideStep guildstep=0
