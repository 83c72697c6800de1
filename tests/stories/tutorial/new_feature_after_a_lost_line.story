# A new feature that waits for the level's window is announced all the same when the line is lost meanwhile.
start 640x960
state level=10 tasks=[{tid=190001 star=3}] guide=[{type=7 flag=true}]
enter
push SseUpdateUser level=11
until LevelUpWindow
wait 1
state level=11 tasks=[{tid=190001 star=3}] guide=[{type=7 flag=true}]
cut
wait 1
request SceShopItems
until NoticeInfoWindow
wait 1
received no ScePlayerGuide
tap NoticeInfoWindow.btn_close
tap LevelUpWindow.btn_high
until FunctionGuideWindow.tf1 闯关
received ScePlayerGuide
