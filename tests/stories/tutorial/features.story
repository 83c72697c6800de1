# What has become worth trying announces itself once, and leads there.
start 640x960
state level=10 tasks=[{tid=190001 star=3}] guide=[{type=7 flag=true}]
enter
push SseUpdateUser level=11
until LevelUpWindow
wait 1
tap LevelUpWindow.btn_high
until FunctionGuideWindow.tf1 闯关
received ScePlayerGuide guidestep=2
wait 0.6
shot feature.png
tap btn_close
expect no FunctionGuideWindow
push SseUpdateUser exp=1
wait 1
expect no FunctionGuideWindow
received no ScePlayerGuide
