# Each feature announces itself when all that it takes is there, and leads to its own place.
start 640x960
state level=4 tasks=[{tid=190001 star=3}] guide=[]
enter
received no ScePlayerGuide

push SseTaskDo tid=190007 battle={result={star=1}}
until FunctionGuideWindow.tf1 参拜名士
received ScePlayerGuide guidestep=4
wait 0.6
shot visit.png
tap go_btn
until DailyGiftTab

push SseTaskDo tid=190010 battle={result={star=1}}
until FunctionGuideWindow.tf1 升级礼包
received ScePlayerGuide guidestep=1
wait 0.6
shot gift.png
tap guide_mc.btn
until LevelUpGiftTab

# The rank fight takes a task and a level.
push SseTaskDo tid=190014 battle={result={star=1}}
wait 1
expect no FunctionGuideWindow
push SseUpdateUser level=5
until LevelUpWindow
wait 1
tap LevelUpWindow.btn_high
until FunctionGuideWindow.tf1 征战
received ScePlayerGuide guidestep=5
wait 0.6
shot rank.png
tap go_btn
until RankScene

push SseUpdateUser level=7
until LevelUpWindow
wait 1
tap LevelUpWindow.btn_high
until FunctionGuideWindow.tf1 技能残章
received ScePlayerGuide guidestep=7
wait 0.6
shot chips.png
tap go_btn
until SkillTab

# Beyond level 15 nothing is announced any more, not even the gates that he has never heard of.
push SseUpdateUser level=16
until LevelUpWindow
wait 1
expect no FunctionGuideWindow
received no ScePlayerGuide
