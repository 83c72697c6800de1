# The program ends and starts again; the server goes on with the same player.
state level=12
start edition=plain
until Shouye
restart
until Shouye
expect no loadingMc
