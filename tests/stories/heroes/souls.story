# Souls recruit a hero, or help him to break through; until there are enough, the row tells how many it takes.
start 768x1024
state rolesouls=[{rid=340003 counter=60} {rid=340005 counter=53} {rid=340001 counter=99} {rid=340008 counter=1}]
enter
feature SHOW_ZHAO_MU
until Dizi
wait 1
shot souls.png
expect GhostItem[0].tf_name 曹操魂魄
expect GhostItem[0].btn 招募
expect GhostItem[1].tf_need 还需7个魂魄
expect no GhostItem[1].btn
expect GhostItem[2].tf_name 关羽魂魄
expect GhostItem[2].btn 突破
drag GhostItem[2] 0 -300
wait 1
expect GhostItem[3].tf_need 突破还需19个魂魄

# A refusal changes nothing; a hero who comes stands among the others.
drag GhostItem[2] 0 300
wait 1
refuse SceRoleRecall 2003
tap GhostItem[0].btn
until TextTip 没有足够魂
expect GhostItem[0].tf_name 曹操魂魄
tap GhostItem[0].btn
received SceRoleRecall rid=110003
until RecallWindow.btn_right
tap RecallWindow.btn_right
until HeroItem
wait 0.5
tap tab_ghost
until GhostItem[0].tf_name 周瑜魂魄

# The next visit begins with the heroes, whatever was open.
tap btn_shouye
until Shouye
tap shouyeBtn_1
until HeroItem
