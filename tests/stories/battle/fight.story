# A campaign fight, watched to its end.
start 640x960
state level=12 arranges=[{position=1 rid=110001} {position=2 rid=110008} {position=3 rid=110009} {position=5 rid=110033}]
enter
request SceTaskDo tid=190001
wait 1.2
shot start.png
wait 1
shot start2.png
wait 2
shot first.png
wait 2
shot a1.png
wait 0.4
shot a2.png
wait 0.4
shot a3.png
wait 0.4
shot a4.png
until BattleResult
wait 3
shot result.png
tap btn_close
expect Shouye
