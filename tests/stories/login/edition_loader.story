# A picture greets the player before the drawings are there.
start edition=loader
wait 0.3
expect loginBg
shot splash.png
enter
expect Shouye
