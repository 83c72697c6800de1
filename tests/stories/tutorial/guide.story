# The guide leads from the first fight to the first weapon: whoever presses what she lights gets through.
start 640x960
newcomer
state guildstep=12 name=刘备 roles=[{rid=110098 level=1 life=3000 attack=900 defence=300 intelligence=900}] arranges=[{position=2 rid=110098}]
enter
until tf_wenben 主公，黄巾贼寇为祸乡里，请点击【战役】出兵讨伐！
wait 0.5
tap btn_jianghu
until tf_wenben 涿县已集结兵马，点击【战】，首战必胜！
wait 0.6
shot step13.png
refuse SceTaskDo 4003
tap TaskItem[0].battle_btn
wait 1
tap TaskItem[0].battle_btn
until tf_wenben 旗开得胜！主公果然用兵如神，请先收兵吧。
wait 0.5
tap btn_close
# What this fight drops comes first; the guide waits for it.
until RewardInfoWindow
wait 2
expect no tf_wenben
tap RewardInfoWindow.btn_right
until tf_wenben 独木难支，主公还需广纳贤才。请前往【集市】招募武将。
wait 0.5
tap btn_jishi
until tf_wenben 今日有一位名将慕名而来，快请他出山！
wait 0.5
tap btn_high
until tf_wenben 恭喜主公喜得良将！
wait 1
shot step17.png
tap RecallWindow.btn_right
until tf_wenben 新将已到帐下，请回【主页】安排他上阵。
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
until tf_wenben 又胜一阵！贼寇丢盔弃甲，还留下了兵器。
wait 0.6
tap btn_close
until tf_wenben 缴获一把好刀，主公快收下。
wait 0.5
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
until tf_wenben 还有更多功能藏在【更多】之中，点击看看吧。
wait 0.5
tap btn_misc
until tf_wenben 获得的道具都收在【包裹】里，主公可随时查看。
wait 0.5
tap packBtn
until tf_wenben 万事俱备，请前往【战役】，一统江山的大业就此开始！
wait 0.6
tap btn_jianghu
until tf_wenben 主公已深谙用兵之道。天下之大，任君驰骋！
wait 0.6
shot step35.png
tap btn_shouye
until Shouye
expect no tf_wenben
received SceGuideStep guildstep=0
