# The bar shows the lord; money flashes before it changes.
start 768x1024
enter
expect tf_yuanbao 1288
lord name=刘备 level=37 exp=6120 nextExp=9400 cash=2880 gold=456789 vip=6 curTili=48 maxTili=60 curYuanqi=12 maxYuanqi=15
expect levelNum_3
expect levelNum_7
expect tf_exp 6120/9400
expect UIUserInfo.tf_yuanbao 1288
wait 0.5
expect UIUserInfo.tf_yuanbao 2880
expect UIUserInfo.tf_yinliang 45万
expect UIUserInfo.tf_tili 48/60
tap LevelUpWindow.btn_high

# Tips take turns; news goes first, once.
tips 每日中午可领取包子 升级武将可增加战力
until tf_notice 每日中午可领取包子
news 4 恭喜<font color='#bc36f4'>赵子龙</font>招募到诸葛亮
wait 5
shot bars.png
until tf_notice 恭喜赵子龙招募到诸葛亮
until tf_notice 升级武将可增加战力
until tf_notice 每日中午可领取包子

# Short words come one after another; the same one only once.
tip 主公，等级不足
tip 主公，等级不足
tip 获得元宝一百
tip 网络出现问题啦
expect TextTip[0] 主公，等级不足
expect no TextTip[1]
wait 0.8
expect TextTip[1] 获得元宝一百
wait 0.75
expect TextTip[2] 网络出现问题啦
shot tips.png
wait 0.6
expect TextTip[0] 获得元宝一百
wait 2
expect no TextTip
