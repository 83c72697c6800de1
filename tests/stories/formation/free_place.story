# A hero is sent to a free place; a star that he wears before its slot opens counts all the same.
start 640x960
state arranges=[{position=1 rid=110001 s13=900}] cards=[{id=900 cid=570011 type=3 level=1 curstat={life=77}}]
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap btn_star
expect star6.lock
expect value1.tf_value +77
tap wujiangList.cell[1]
until nobody
wait 0.5
tap PicItem.btn
until SelectTab
wait 0.5
tap HeroItem[0]
tap SelectTab.btn_ok
received SceArrangeRole positions=[1 2]
until heroInfoMc
agree
