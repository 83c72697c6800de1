# The row of icons and its pages: what is marked, and where a late list leaves the player.
start 640x960
state level=30 arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
tap btn_lunjian
until todayMc

# The page that the player has left is marked when he comes back from a screen with the same frame.
tap IconItem[2]
until DailyGiftTab
tap btn_shouye
until Shouye
feature SHOW_EMPTYARRANGE
until ZhenXing
tap btn_lunjian
until DailyGiftTab
expect IconItem[2].xuanzhongkuang

# Nor does a window keep the frame: another player's heroes have it, too.
tab BattleTab
tap btn_rank
until RankWindow
wait 0.5
tap btn_view
until LookUserInfoWindow.xuanzhongkuang
wait 0.5
tap LookUserInfoWindow.btn_close
wait 0.5
tap btn_ok
wait 0.5
expect IconItem.xuanzhongkuang

# A jump's page is forgotten once the player has turned away from it.
tap btn_shouye
until Shouye
push SseUpdateUser level=31
wait 3
silent SceLuckEncount
feature SHOW_BAI_TIE
wait 20
tap IconItem[1]
until EnergyTab
request SceLuckEncount
wait 2
expect EnergyTab

# A page that is reached below a window asks for its data when the window has gone.
answer SceLuckCounterList SseLuckCounterList activity=[{type=7} {type=1} {type=5} {type=2} {type=6}]
tap IconItem[3]
message 提示 稍候
codes
wait 1
received no SceLoadActiveWorld
tap btn_close
received SceLoadActiveWorld
wait 1

# Quick swipes outrun no page.
drag pages -400 0
drag pages -400 0
until zhao_btn.value_txt 50
