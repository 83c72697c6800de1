# The bowl takes ingots and gives more; it gets dearer, until the lord has too few.
start 768x1024
state level=30 cash=100
enter
tab Cornucopia
until count 50
tap jubao
wait 0.1
shot flying.png
received no SceCornucopia
until RewardInfoWindow
expect tf_title 聚宝成功
expect count 100
tap closeBtn
push SseUpdateUser cash=100
wait 3
tap jubao
until Tips
expect receive
wait 0.5
shot short.png
tap exit
expect no Tips
