# Souls raise their own hero; a refusal takes none.
start 640x960
state rolesouls=[{rid=340001 counter=38}]
enter
feature SHOW_ZHAO_MU
until GhostItem
tap GhostItem[0].btn
until HeroBreak
wait 0.5
shot ready.png
refuse SceRoleBreak 2003
tap btn_break
until TextTip 没有足够魂
wait 0.5
tap btn_break
received SceRoleBreak rid=110001
wait 0.3
shot done.png
wait 2
expect break.tf 4
shot short.png
tap btn_break
until TextTip 魂魄数量不足！
received SceRoleBreak
received no SceRoleBreak
tap btn_close
until HeroItem
