# After a lost line an open list of dungeons has the fights that the server grants. The dungeon that the lord has
# chosen stays below his finger, wherever the new list has it.
start 640x960
state level=36
enter
answer SceDungeonLoad SseDungeonData dungeon=[{id=440001 star=1 counter=0} {id=440004 star=1 counter=2}] dungeonchain=[{id=430001 closeleft=90000} {id=430002 closeleft=90000}]
tap btn_jianghu
until TaskScene
wait 1
tap label2
until tf_count 剩余次数：0
tap TaskChainItem[1]
until tf_renwuming 外庄
cut
wait 1
answer SceDungeonLoad SseDungeonData dungeon=[{id=440001 star=1 counter=2} {id=440004 star=1 counter=1}] dungeonchain=[{id=430001 openleft=80000} {id=430002 closeleft=90000}]
request SceLoadRole
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
until tf_count 剩余次数：1
expect tf_renwuming 外庄
