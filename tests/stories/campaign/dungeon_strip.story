# More chains of dungeons than fit the strip: it moves only as far as the chosen one needs.
start 640x960
state level=30
table DungeonChain.txt 430004 id=430004 name=虎牢关 dec_id=700001 level1=10 level2=100 show=4
table DungeonChain.txt 430005 id=430005 name=汜水关 dec_id=700001 level1=10 level2=100 show=5
table DungeonChain.txt 430006 id=430006 name=函谷关 dec_id=700001 level1=10 level2=100 show=6
enter
tap btn_jianghu
until TaskScene
answer SceDungeonLoad SseDungeonData dungeonchain=[{id=430001 closeleft=900} {id=430002 closeleft=900} {id=430003 closeleft=900} {id=430004 closeleft=900} {id=430005 closeleft=900} {id=430006 closeleft=900}] dungeon=[{id=440001 counter=2}]
tap label2
until TaskChainItem[0].tf 经验秘境
tap TaskChainItem[2]
wait 0.5
tap label1
wait 0.5
tap label2
wait 1
expect TaskChainItem[0].tf 经验秘境
shot strip.png
drag TaskChainItem[2] -500 0
wait 1
tap TaskChainItem[3]
wait 0.5
tap label1
wait 0.5
tap label2
wait 1
shot strip_end.png
