# Many servers scroll; long names and high numbers can be read.
web getServerInfo.card {"server":"0:桃园结义:1:0,1:官渡鏖兵:1:0,2:十八路诸侯齐聚虎牢关前战吕布啊:1:0,3:赤壁东风:1:0,4:桃园结义:1:0,5:官渡鏖兵:1:0,6:十八路诸侯齐聚虎牢关前战吕布啊:1:0,7:赤壁东风:1:0,8:桃园结义:1:0,118:十八路诸侯齐聚虎牢关前战吕布啊:3:0,","lastServerId":118}
start 640x1136
until Login_NEW_Window.enter
tap btn_selectServer
wait 0.5
expect nowSvr.num 119区
shot many.png
drag server[2] 0 -300
wait 1
tap server[5]
expect no SelectSvrWindow
expect no btn_selectServer.num 119区
