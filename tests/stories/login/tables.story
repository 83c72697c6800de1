# A newer table is downloaded and used. A spoilt copy gives way to the packaged table, and is fetched again.
table RoleBase.txt 110002 name=新张飞
start
until update_progress
shot update.png
enter
offer 首充
expect tf_item_4 新张飞
spoil assets/data_new/RoleBase.txt
down
restart
up
enter
offer 首充
expect tf_item_4
