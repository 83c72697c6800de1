# On the largest tablet everything is drawn doubled. Each window that closes gives back what lies below it.
start 1536x2048
enter
message 公告 主公您好，<font color='#b3261a'>服务器</font>将于今晚维护。
expect tf_info 主公您好，服务器将于今晚维护。
prompt 这是一段很长的文字，提示框会随着它变高。这是一段很长的文字，提示框会随着它变高。这是一段很长的文字，提示框会随着它变高。这是一段很长的文字，提示框会随着它变高。
wait 0.5
shot prompt.png
tap AlertWindow.btn_chongzhi
until TextTip 好
expect no AlertWindow

# A first recharge brings more.
offer 主公，您的元宝不足，通过充值可以获得元宝。
wait 0.5
shot offer.png
expect tf_item_2 1000000
tap AlertWindow.btn_close

tap SimpleAlertWindow.btn_close
expect no SimpleAlertWindow
tap btn_jianghu
expect CampaignScene

# While the game waits for an answer, nothing can be tapped; the next scene takes it all away.
message 公告 主公您好
busy
wait 0.5
shot busy.png
ready
outdated https://games.example/newest
wait 0.5
shot outdated.png
tap btn_1
browsed https://games.example/newest
expect btn_1 前往更新
