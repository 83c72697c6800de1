# The list of activities got lost. Who taps the activities again, as the tip advises, gets them.
start 640x960
enter
received SceLevelRewardList
silent SceLevelRewardList
tap btn_lunjian
received SceLevelRewardList
until TextTip
expect no IconItem
tap btn_lunjian
until IconItem
received SceLevelRewardList

# A list that is there is not asked for again.
tap btn_lunjian
wait 1
received no SceLevelRewardList
