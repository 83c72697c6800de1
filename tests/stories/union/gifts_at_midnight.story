# At midnight the first gift to the league costs what it did the day before.
start 640x960
state cash=1000 gold=100000 level=30 leagueid=1500
pass 43000
enter
tap shouyeBtn_9
until UnionHome
wait 1
tap donatBtn
until jin_num 20
tap jinBtn
until jin_num 50
pass 300
until jin_num 20
