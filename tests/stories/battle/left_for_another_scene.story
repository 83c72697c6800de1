# A fight that is left in the middle ends all the same: its drop is shown, the money is current, the bars are back.
start 640x960
state level=25 cash=100
enter
answer SceTaskDo SseTaskDo tid=190001 dropitems=[210013] dropcnts=[2] battle={a1=[{position=1 rid=110001 xue=100}] a2=[{position=1 rid=110104 xue=100}] rounds=[{side=true position=1 stype=1 damage=[{position=1 damage=-100 side=false hit=1}]}] result={star=3}}
request SceTaskDo tid=190001
until words_ico_first
push SseUpdateUser cash=777
feature SHOW_PACK
until RewardInfoWindow
until tf_yuanbao 777
wait 1
tap RewardInfoWindow.btn_right
tap btn_shouye
until Shouye
