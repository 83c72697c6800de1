# A refused "接受" leaves the result standing.
start 640x960
enter
feature SHOW_HERO
until HeroItem
wait 0.5
tap HeroItem[0].btn_peiyang
until PeiYang
tap btn_peiyang
until ResultTab
refuse SceRoleTrainAccept 2001
tap btn_accept
until TextTip 没有培养数据
expect ResultTab

# The number of pills follows the bag, also after the result.
tap btn_back
until Dizi
wait 0.5
tap HeroItem[1].btn_peiyang
until SelectTab
tap btn_peiyang
until ResultTab
push SseInventoryUpdate inventory=[{id=2 index=210004 counter=3}]
until means.tf_dan 3

# The server keeps one offer, the later one: the answer ends both results.
tap btn_back
until Dizi
wait 0.5
tap HeroItem[0].btn_peiyang
until ResultTab
tap btn_accept
until SelectTab
tap btn_back
until Dizi
wait 0.5
tap HeroItem[1].btn_peiyang
until SelectTab
