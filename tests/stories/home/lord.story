# A lord without a name chooses one.
start 640x960
state name=""
enter
until RenameWindow
wait 1
shot rename.png
tap nameInput
type 龙
tap RenameWindow.btn_ok
until TextTip 用户名过短
answer SceUserChangeName SseUserChangeName samename=1
tap nameInput
type 关云长
tap RenameWindow.btn_ok
until TextTip 用户名重复
received SceUserChangeName name=关云长
wait 2

# A taken name is not asked for twice.
tap RenameWindow.btn_ok
until TextTip 用户名重复
received no SceUserChangeName
tap btn_random
tap RenameWindow.btn_ok
received SceUserChangeName
until no RenameWindow

# All about him, by the second.
tap UIUserInfo.clickArea
until UserInfoWindow
expect UserInfoWindow.tf_tili 38/50
wait 1
shot lord.png
tap UserInfoWindow.btn_ok

# A new level, with what it brought.
push SseUpdateUser level=26 cash=1338
until LevelUpWindow
until LevelUpWindow.tf_yuanbao 50
expect LevelUpWindow.tf_lv 26
shot level.png
tap LevelUpWindow.btn_high

# A lord who has spent more on another device than the level brought has not lost by it.
push SseUpdateUser level=27 cash=1000 gold=500
until LevelUpWindow.tf_lv 27
wait 1
expect LevelUpWindow.tf_yuanbao 0
expect LevelUpWindow.tf_yinliang 0
tap LevelUpWindow.btn_high

# The news lead on.
feature SHOW_GONGGAO
until NoticeInfoWindow
wait 1
shot notices.png
tap NoticeItem[1].btn_high
until Shop
expect no NoticeInfoWindow

# Pale words of a notice get a dark plate; no notices at all are said so.
push SseLoginNotice notice=[{id=1 title="<font color='#ffff00'>双倍经验</font>" content="本周<font color='#ffffff'>每日十二时</font>起，战役<font color='#990000'>经验翻倍</font>。"}]
until NoticeItem[0].tf_gonggao 双倍经验
wait 1
shot pale_notice.png
push SseLoginNotice notice=[]
until no NoticeItem
wait 1
shot no_notices.png
