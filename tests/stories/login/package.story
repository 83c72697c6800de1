# An edition without its pictures fetches them first, once; without the package it goes on as it is.
# The package's tables do not replace a newer one.
table RoleBase.txt 110002 name=闭月貂蝉
web assets/assets.zip fail
start edition=remote
until TextTip
until Login_NEW_Window.enter
restart
until remoteLoading
wait 0.3
shot package.png
until Login_NEW_Window.enter
expect no remoteLoading
asked assets/assets.zip
restart
enter
expect Shouye
offer 首充
expect tf_item_4 闭月貂蝉
