# The pictures of the README; they are kept as JPEG.
start 640x1136
enter
wait 2
shot home.png
tap cell[0]
wait 2
shot formation.png
feature SHOW_HERO
wait 2
shot heroes.png
tab WorldBossTab 1
wait 2
shot activities.png
