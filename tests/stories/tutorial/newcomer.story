# A newcomer hears the story, wins the first fight, chooses his hero and gives his name.
start 640x960
newcomer
enter
wait 6
shot story1.png
until BattleScene
wait 3
shot fight.png
until TutorialSelectHeroWindow
received SceGuideStep guildstep=5
wait 1
tap TutorialSelectHeroWindow.hero2
wait 0.5
shot heroes.png
tap TutorialSelectHeroWindow.btn_ok
received SceNewSelectRole roleid=110098
until map.hero1
wait 3.2
shot map.png
until RenameWindow
wait 0.5
shot name.png
tap RenameWindow.btn_ok
until tf_wenben 黄巾为祸乡里，请点击【战役】讨伐！
wait 0.5
shot guide.png
