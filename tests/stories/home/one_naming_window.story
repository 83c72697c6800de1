# A second login state brings the naming window out from under the news, and builds no other.
start 640x960
state name=""
enter
until RenameWindow
tap nameInput
type 关云长
feature SHOW_GONGGAO
until NoticeInfoWindow
silent SceLoginNotice
cut
wait 1
request SceLoadRole
wait 5
until no WaitingWindow
expect no RenameWindow[1]
tap RenameWindow.btn_ok
received SceUserChangeName name=关云长
