# Whatever the player does, client and server hold the same: nothing counted twice, nothing forgotten.
state powerTimer=20 qiTimer=40
start 640x960
enter
agree

# Heroes
request SceRoleTrain rid=110001 times=10 advance=true
request SceRoleTrainAccept accept=true
wait 0.2
agree
request SceRoleInvite type=10 advance=false
wait 0.2
request SceRoleInvite type=10000 advance=true
wait 0.2
agree
request SceRoleTransfer orid=110017 trid=110001 itemid=0
wait 0.2
agree

# Cards
request SceCardUpgrade id=1012
wait 0.2
request SceCardUpgrade id=1034 feed=[1035]
wait 0.2
agree
request SceCardSell ids=[1017 1027]
wait 0.2
agree
request SceEquipStrengthUp nid=1012 itemlist=[{itemindex=210088 count=10}]
wait 0.2
request SceCheatsUpgrade id=370001 feedrole=[110019]
wait 0.2
agree

# The bag and the shop
request SceInventoryUse id=5 count=1
wait 0.2
request SceOpenBox index=210012
wait 0.2
agree
request SceBuyInventory index=210004 count=2
wait 0.2
agree

# The formation
request SceArrangeSlot position=1 sid=4 cid=1013
wait 0.2
request SceArrangeRole rids=[110008 110001] positions=[1 2]
wait 0.2
agree

# A sweep of ten fights, and a minute in which a point of energy and a token come back
request SceTaskBAT tid=190002
wait 0.2
agree
wait 65
request SceShopItems
wait 0.2
agree
