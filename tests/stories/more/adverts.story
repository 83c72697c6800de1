# Adverts stand in the server's order, and lead to a scene, a page of the activities or the web.
start 640x960
enter
push SseMainAdList mainad=[]
tap npc
until AssitantItem
expect no tab_ad
tap btn_shouye
push SseMainAdList mainad=[{stage=3 picpath=800002 ToUI="1" ToWeb="0"} {stage=1 picpath=800003 ToUI="4" ToWeb="4"} {stage=2 picpath=809999 ToUI="abc" ToWeb="example.org/spring"}]
tap npc
tap tab_ad
wait 0.5
shot adverts.png
tap tab_assistant
tap tab_ad
tap AdItem[1]
browsed http://example.org/spring
tap AdItem[0]
until BattleTab
tap btn_shouye
tap npc
tap tab_ad
drag AdItem[1] 0 -200
wait 1
expect NotifyScene
tap AdItem[2]
until Dizi
