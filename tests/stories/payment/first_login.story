# The day's first login as a player meets it: the calendar, the cards, and only then the notices, once.
start 1080x2400
call
until LoginGiftWindowNew
wait 2
expect no NoticeInfoWindow
shot login_calendar.png

# The gift comes again, as after a reconnect, while its window lies under the calendar.
push SseLoginGift type=1 giftcount=0 maxcount=2 loginday=2
wait 1
expect no LoginGiftWindow[1]
tap LoginGiftWindowNew.btn_close
shot login_cards.png

tap item_9
until item_9.item_mc

# A pick is lost; the next answer turns that card, and the one tapped last is revealed with the rest.
silent SceLoginGift
tap item_1
until no WaitingWindow
answer SceLoginGift SseLoginGift itemindex=210004 itemcount=3 giftcount=2 maxcount=2 item=[{itemindex=210013 mincount=2 maxcount=2}]
tap item_2
until item_1.num_txt 3
until item_2.num_txt 2
expect item_2.mask_mc
tap LoginGiftWindow.btn_close
until NoticeInfoWindow
tap NoticeInfoWindow.btn_close
wait 2
expect no NoticeInfoWindow
