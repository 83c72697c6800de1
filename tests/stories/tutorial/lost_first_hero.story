# The server has given a first hero, and another one for a second press, but its answers are lost with the line: the story goes on from the new login state.
start 640x960
newcomer
enter
until TutorialSelectHeroWindow
wait 1
tap TutorialSelectHeroWindow.hero2
wait 0.5
silent SceNewSelectRole
tap TutorialSelectHeroWindow.btn_ok
received SceNewSelectRole roleid=110098
state roles=[{rid=110098 level=1} {rid=110039 level=1}] arranges=[{position=2 rid=110098}]
cut
wait 3
# This press only makes the client connect again.
tap TutorialSelectHeroWindow.btn_ok
until no TutorialSelectHeroWindow
until RenameWindow
