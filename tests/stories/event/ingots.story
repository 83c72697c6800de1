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

# A refused use leaves the bowl ready.
push SseUpdateUser cash=4000
received SceCornucopia
refuse SceCornucopia 1005
tap jubao
received SceCornucopia
wait 1

# So does one that is never answered, although a push has stopped the wait for it.
silent SceCornucopia
tap jubao
received SceCornucopia
push SseUpdateUser gold=7
wait 16
answer SceCornucopia SseCornucopia result=0 cash=120 times=0
tap jubao
until RewardInfoWindow
received SceCornucopia
tap closeBtn

# No failure opens a closed bowl.
until txt1 主公，聚宝虽好，可不要太贪心哦
silent SceShopItems
request SceShopItems
wait 20
tap Cornucopia
wait 3
received no SceCornucopia
