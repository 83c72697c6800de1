# Whatever a server says, and whatever the player taps meanwhile: nothing ends the game or reaches the safety net.
start 640x960
enter
storm 80 1
restart
enter
feature SHOW_BAI_TIE
storm 80 2
restart
enter
feature SHOW_ZHAO_MU
storm 80 3
