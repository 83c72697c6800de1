# A sale names only the cards that are ticked on the screen, whatever has become of the others.
start 640x1136
state arranges=[{position=1 rid=110001}] cards=[{id=901 cid=130010 type=0 level=4} {id=902 cid=130010 type=0 level=3} {id=903 cid=130010 type=0 level=2} {id=904 cid=130010 type=0 level=1}]
enter
feature SHOW_QIANG_HUA
until Zhuangbei
tap btn_sell
until SellScene
wait 1
tap SelectItem[0]
tap SelectItem[1]
tap SelectItem[2]
refuse SceCardSell 3001
tap ok_btn
received SceCardSell ids=[901 902 903]
wait 1
cut
wait 1
request SceShopItems
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
wait 1
tap SelectItem[1]
tap SelectItem[2]
silent SceCardSell
tap ok_btn
received SceCardSell ids=[901]
pass 20
agree

# Late answers: one ticked card is sold by now, and another one is worn.
tap SelectItem[1]
tap SelectItem[3]
expect tf_count 已选3件，可得银两
request SceCardSell ids=[901]
received SceCardSell
until tf_count 已选2件，可得银两
request SceArrangeSlot position=1 sid=4 cid=902
until tf_count 已选1件，可得银两
wait 0.5
tap ok_btn
received SceCardSell ids=[904]
until tf_count 已选0件，可得银两
agree
