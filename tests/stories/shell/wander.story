# Whatever a player does, the game goes on.
start 768x1024
wait 4
wander 400 1
# What the last tap has opened may still come.
wait 3
key back
until AlertWindow
