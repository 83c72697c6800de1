# A slanted drag moves first the list on a page, then the pages; the button it began on stays quiet.
start 640x960
state level=60
enter
feature SHOW_LEVELUPGIFT
wait 2
drag GiftItem[2].btn_get -120 -150 hold
wait 0.5
lift
wait 1
received no SceLevelReward
