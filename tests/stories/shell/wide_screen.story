# On a screen wider than high the game is a column in the middle, and all of it can be reached.
start 1280x800
until Login_NEW_Window.enter
wait 1
shot wide_login.png
enter
shot wide_home.png
tap btn_jishi
expect Shop
shot wide_shop.png
tap btn_jianghu
expect CampaignScene

# What is too long for a box can be dragged.
message 公告 这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。
wait 0.5
drag SimpleAlertWindow 0 -150
shot wide_message.png
tap SimpleAlertWindow.btn_close
expect no SimpleAlertWindow
