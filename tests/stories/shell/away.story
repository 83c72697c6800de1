# Nothing sounds while the player is in another program; a second after his return the stored switches hold again.
start 640x960
enter
leave
sounds 0
return
wait 0.9
sounds 0
wait 0.2
sounds 1
tap btn_misc
sounds 2
