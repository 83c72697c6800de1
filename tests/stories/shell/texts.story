# Without its texts the game waits; it goes on when they are there.
missing zh_CN.txt zh_CN_new.txt
start 768x1024
wait 20
expect loadingMc
expect no Login_NEW_Window
found
wait 5
expect Login_NEW_Window
expect no loadingMc
