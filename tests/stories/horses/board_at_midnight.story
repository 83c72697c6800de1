# At midnight the free steps of an open travel board are there again.
start 640x960
state level=30
pass 43000
enter
feature SHOW_HORSE
until btn_3
received SceHorseLoad
push SseHorseLoad freecount=0
until no item1.goldMc 免费
pass 300
received SceHorseLoad
until item1.goldMc 免费
