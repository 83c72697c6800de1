# The price is that of the next level, also when the card comes after the answer.
start 640x960
state beast=5000 cards=[{id=9001 cid=530001 type=2 level=4 levelgold=40 curstat={life=390}}]
enter
feature SHOW_HORSELIST
until HorseItem
wait 0.5
tap HorseItem[0].level_btn
until HorseUpgrade
answer SceCardUpgrade SseCardUpgrade result=0 id=9001 level=5
tap btn_upgrade
until tf_lv_af 5
push SseCardUpdate cards=[{id=9001 cid=530001 type=2 level=5 levelgold=777 curstat={life=999}}]
until tf_need 777
expect tf_life_af 999
expect tf_life_bf 390

# A horse that is gone after a lost line is not left on the screen.
state cards=[{id=9002 cid=530002 type=2 level=1 sellprice=30}]
cut
wait 1
request SceLoadRole
until HorseListScene

# One that nobody rides can be sold.
wait 0.5
tap btn_sell
until SellScene
wait 0.5
tap HorseSelectItem[0]
tap ok_btn
until AlertWindow
tap AlertWindow.btn_chongzhi
received SceCardSell ids=[9002]
agree

# A horse that the tables lack wears no badge.
push SseGetNewHorse cards={id=9003 cid=539999 type=2 level=1}
until ExchangeHorseWindow
wait 1.5
expect no ExchangeHorseWindow.pinjiMc
tap ExchangeHorseWindow.btn_left
until HorseListScene
wait 0.5
tap HorseItem[0].level_btn
until HorseUpgrade
expect no pinjiMc
