# The game starts once the screen has kept its size for two seconds.
start 640x1136
wait 1.5
expect no Login_NEW_Window
until Login_NEW_Window
expect no UIBottom
enter

# The bar shows where the player is.
tap btn_jishi
expect Shop
tap btn_shouye
expect Shouye
expect no Shop

# Leaving asks first.
key back
until AlertWindow.tf_word_2 您确定退出游戏？
key back
tap AlertWindow.btn_left
expect no AlertWindow
