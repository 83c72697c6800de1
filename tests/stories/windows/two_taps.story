# Two quick taps are one: what the first one opens lies under the finger and must not take the second.
start 640x960
enter

# The picker leads to the preview, not past it.
tap shouyeBtn_1
until HeroItem
wait 0.5
tap HeroItem[1].btn_chuangong
until ChuanGong
tap xianji
until SelectTab
wait 0.4
tap HeroItem[0]
twice btn_ok
wait 1
received no SceRoleTransfer
expect previewMc

# A friend's row opens the choice, and deletes nobody.
feature SHOW_FRIEND
until FriendItem
wait 1
twice FriendItem[1].ground
until FriendOperateWindow
wait 1
expect FriendOperateWindow

# A won stage's row opens its window, and starts no sweep.
feature SHOW_MISSION
until TaskItem
wait 1
twice TaskItem[0].click_mc
until TaskInfoWindow
wait 1
received no SceTaskBAT
expect TaskInfoWindow
