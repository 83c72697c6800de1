# The adviser, the page of all features, and the settings, which are kept.
start 768x1024
enter
tap btn_misc
until OtherScene
wait 1
shot more.png
tap configBtn
until ConfigScene
wait 1
expect ListItem[0].btn 已开启
tap ListItem[0].btn
expect ListItem[0].btn 已关闭
shot settings.png
tap ListItem[3]
until SendMsgWindow
wait 0.5
tap btn_fasong
until TextTip 内容不能为空！
tap tf_content
type 很好玩
tap btn_fasong
asked user_complain.card content=很好玩

# A full text can be corrected where it begins; what is too much goes at its end.
tap ListItem[3]
until SendMsgWindow
wait 0.5
tap tf_content
type 一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十
key home
type 甲
type 乙
key delete
wait 0.5
shot feedback.png
tap btn_fasong
asked user_complain.card content=甲乙二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八

restart
enter
tap npc
until AssitantItem
wait 1
shot adviser.png
tap btn_misc
tap configBtn
until ListItem[0].btn 已关闭
