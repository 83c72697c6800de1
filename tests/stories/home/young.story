# A young lord on a short screen: no features below level 10, no goals once all are reached.
start 768x1024
state level=9 newtaskstate=true
enter
expect no Shouye.bar
expect no btn_7day
expect cdkeyIcon
expect adviser
shot young.png

# Her bubble fades by itself; home has a new one on every visit, and a tap on it leads to what she advises.
wait 16
expect no tips
tap btn_misc
tap btn_shouye
tap tips
expect no tips
