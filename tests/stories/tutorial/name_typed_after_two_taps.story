# A newcomer who taps twice into the name field can write his name; steady taps bring a new one each.
start 640x960
newcomer
state guildstep=11 roles=[{rid=110098 level=1}] arranges=[{position=2 rid=110098}]
call
until RenameWindow
wait 1
twice nameInput
type 刘备
expect nameInput 刘备
drag btn_random 0 0 hold
lift 0.4
drag btn_random 0 0 hold
lift 0.4
expect no nameInput 刘备
