# A slot that is tapped while the page still glides takes its card for the hero it belongs to.
start 640x960
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
expect tf_name 关羽
drag pages -180 0 hold
lift 0.1
tap skill3
until ChangeItem
wait 0.5
tap CardItem[1]
tap btn_ok
received SceArrangeSlot position=1 sid=3
until ZhenXing
expect tf_name 关羽
