# A tall screen is filled with stars at once, beyond the usual first twenty.
start 1080x2800
enter
tap dizi_list.cell[0]
until ZhenXing
wait 0.5
tap btn_star
wait 0.5
tap star1
until GeneralStarInfoWindow
wait 0.4
tap GeneralStarInfoWindow.btn_right
until StarItem
push SseCardUpdate cards=[{id=9000 cid=570003 type=3} {id=9001 cid=570003 type=3} {id=9002 cid=570003 type=3} {id=9003 cid=570003 type=3} {id=9004 cid=570003 type=3} {id=9005 cid=570003 type=3} {id=9006 cid=570003 type=3} {id=9007 cid=570003 type=3} {id=9008 cid=570003 type=3} {id=9009 cid=570003 type=3} {id=9010 cid=570003 type=3} {id=9011 cid=570003 type=3} {id=9012 cid=570003 type=3} {id=9013 cid=570003 type=3} {id=9014 cid=570003 type=3} {id=9015 cid=570003 type=3} {id=9016 cid=570003 type=3} {id=9017 cid=570003 type=3} {id=9018 cid=570003 type=3} {id=9019 cid=570003 type=3} {id=9020 cid=570003 type=3} {id=9021 cid=570003 type=3} {id=9022 cid=570003 type=3} {id=9023 cid=570003 type=3} {id=9024 cid=570003 type=3} {id=9025 cid=570003 type=3}]
until StarItem[23]
