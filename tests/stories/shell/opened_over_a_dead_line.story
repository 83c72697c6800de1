# A screen that is opened while the line is down is filled once it is back.
start 640x960
state level=36 leagueid=1500
enter
cut
wait 1
tap btn_liaotian
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
until ChatLine

cut
wait 1
feature SHOW_UNION
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
until nameTxt.tf 桃园义军
received SceLeagueLoad
received no SceLeagueLoad

cut
wait 1
feature SHOW_PRESTIGE_SHOP
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
until ShopItem
received SceShopPrestige
received no SceShopPrestige

feature SHOW_ZHENG_TAO
until RankUserItem
wait 1
cut
wait 1
tap label2
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
until RankBonusItem
received SceScoreItemList
received no SceScoreItemList
