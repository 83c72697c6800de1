# A young lord on a short screen: no features below level 10, no goals once all are reached.
start 768x1024
state level=9 newtaskstate=true
enter
expect no Shouye.bar
expect no btn_7day
expect cdkeyIcon
expect adviser
shot young.png

# The longest chat line is written in full size, below her face and her bubble, and takes no tap.
push SseChatSend type=0 chatcontent={name=常山赵子龙将军 content=滚滚长江东逝水浪花淘尽英雄是非成败转头空青山依旧在几度夕阳红白发渔樵江渚上惯看秋月春风一壶浊酒喜相逢古今多少事都付笑谈中}
wait 1.2
shot young_chat.png
apart chat_tip_mc tips
barred chat_tip_mc
tap npc
until NotifyScene
tap btn_shouye

# Her bubble fades by itself; home has a new one on every visit, and a tap on it leads to what she advises.
wait 16
expect no tips
tap btn_misc
tap btn_shouye
tap tips
expect no tips

# A place that a new level opens is free at once.
tap btn_shouye
expect no cell[5]
rise 15
until LevelUpWindow
tap LevelUpWindow.btn_high
drag cell[3] -300 0
expect cell[5]
