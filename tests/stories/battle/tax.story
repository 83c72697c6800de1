# What a tax has brought is told after its own fight and that fight's reward, and after no other.
start 640x960
state level=30
enter
push SseLeagueWar type=2 drop=[{itemid=-11 itemcnt=300} {itemid=0 itemcnt=20} {itemid=210013 itemcnt=1}] battle={a1=[{position=1 rid=110001 xue=100}] a2=[{position=1 rid=110104 xue=100}] rounds=[{side=true position=1 stype=1 damage=[{position=1 damage=-100 side=false hit=1}]}] result={star=3}}
until BattleResult
wait 1
tap BattleResult.btn_close
until RewardInfoWindow
expect no TaxtionResult
tap btn_jishi
until TaxtionResult
feature SHOW_HERO
reward 210013 1
wait 1
tap RewardInfoWindow.btn_right
wait 1
expect no TaxtionResult

# A report without any act tells it at once.
push SseLeagueWar type=2 drop=[{itemid=-11 itemcnt=300} {itemid=0 itemcnt=20}] battle={result={star=3}}
wait 0.1
expect TaxtionResult
