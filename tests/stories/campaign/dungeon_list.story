# The list of dungeons stays where it is scrolled to. A chain that the tables lack is left out, and one that is
# not for the lord's level says so.
start 640x960
state level=12
table DungeonBase.txt 440001 Chainid=430002
enter
tap btn_jianghu
until TaskScene
answer SceDungeonLoad SseDungeonData dungeonchain=[{id=439999 closeleft=900} {id=430002 closeleft=900}] dungeon=[{id=440001 counter=2} {id=440004 counter=2} {id=440005 counter=2} {id=440006 counter=2}]
tap label2
until TaskChainItem[0].tf 聚宝山庄
wait 1
drag ActiveTaskItem[0].click_mc 0 -300
wait 2
expect no tf_renwu_gaishu
push SseDungeonUpdate dungeon=[{id=440006 counter=1}]
wait 1
expect no tf_renwu_gaishu
tap label1
wait 1
tap label2
wait 1
expect no tf_renwu_gaishu
tap ActiveTaskItem[1].btn
until TextTip 15至100级才可进行此战役
received no SceDungeonDo
