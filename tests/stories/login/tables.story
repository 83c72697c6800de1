# A newer table is downloaded and used. A spoilt copy gives way to the packaged table, and is fetched again.
table RoleBase.txt 110002 name=闭月貂蝉
start
until update_progress
wait 0.3
shot update.png
enter
offer 首充
expect tf_item_4 闭月貂蝉

spoil assets/data_new/RoleBase.txt
restart
enter
offer 首充
expect tf_item_4 貂蝉
restart
enter
offer 首充
expect tf_item_4 闭月貂蝉
