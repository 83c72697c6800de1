# Ten steps whose answer comes after the time-out have been paid for: pieces and place are taken all the same.
start 640x960
enter
feature SHOW_HORSE
until item1.goldMc 免费
wait 1
silent SceHorseTravel
tap btn_3
received SceHorseTravel times=10
wait 16
expect no WaitingWindow
push SseHorseTravel result=0 horsechips=[{id=2 count=4 sell=5} {id=3 count=1 sell=5} {id=4 count=7 sell=5}] curchip=4 freecount=0 quality=[2]
until item4.ghostMc 7
expect item4.goldMc 2000

# What is spent while the steps are still shown stays spent.
answer SceHorseTravel SseHorseTravel result=0 horsechips=[{id=5 count=1} {id=6 count=1} {id=7 count=1} {id=8 count=1} {id=1 count=3} {id=2 count=5}] curchip=2
tap btn_3
until item5.ghostMc 1
push SseHorseChipUpdate horsechips=[{id=2 count=1 sell=5}]
wait 2
expect item1.ghostMc 3
expect item2.ghostMc 1
expect item2.goldMc

# After a lost line the board is the server's again.
received SceHorseLoad
cut
wait 1
request SceLoadRole
until no item4.ghostMc
received SceHorseLoad
