# A long list grows whenever its end is reached. A finger that drags it taps none of its buttons.
start 768x1024
enter
rows 45
wait 0.5
tap row[0]
until TextTip 第0行
wait 3
drag list 0 -200
drag list 0 -200
drag list 0 -200
expect no TextTip
expect row[11] 第29行
drag list 0 -200
drag list 0 -200
wait 1
expect row[10] 第44行
shot list.png
tap Rows.btn_close

# A pager says where it has come to, but not while the game waits for an answer.
tap btn_lunjian
until IconItem
pager 3
drag pager -150 0
until TextTip 第1页
wait 3
busy
page 2
wait 1
expect no TextTip
ready
until TextTip 第2页
page 2
wait 3
expect no TextTip

# An effect from its atlas.
effect winStar 10
wait 0.5
shot effect.png
