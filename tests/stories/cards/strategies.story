# A strategy grows on souls and on heroes who stay at home; dear ones are asked for.
start 640x960
enter
feature SHOW_MI_CE
until SecretScene
expect secret_hint 主公达到35级，可习得秘策【运筹帷幄】
wait 1
shot strategies_list.png
tap SecretItem[0].btn_shengji
until OperatePanel
expect tf_zhiqian_or_zhihou 60/480
wait 1
tap hunpo_mc.IconItem[0]
tap hunpo_mc.IconItem[0]
tap dizi_mc.IconItem[0]
tap dizi_mc.IconItem[0]
expect hunpo_mc.IconItem[0].numMc 48
shot panel.png
tap btn_peiyang
received SceCheatsUpgrade id=370001 feedrole=[110020] feedsoul=[340025] soulcount=[2]
until SecretItem[0]
shot done.png
agree

# Where the tables end, the bonus stays and the bar is full.
push SseRoleUpdate rolesouls=[{rid=340025 counter=1 cheatsexp=900000000}]
wait 0.5
tap SecretItem[0].btn_shengji
until OperatePanel
wait 1
tap hunpo_mc.IconItem[0]
expect tf_zhiqian_or_zhihou 已经满级
expect no tf_zhihou_txt 0
tap btn_peiyang
until TextTip 主公，秘策等级不能高于您的等级！

# A strategy beyond the end of the table keeps its bonus in the preview.
tap btn_chuangong
push SseCheatsUpdate cheats=[{cid=370001 level=999 exp=422005 numadd=7777}]
wait 1
tap SecretItem[0].btn_shengji
until tf_zhiqian_or_zhihou 已经满级
expect tf_zhihou_txt 7777
