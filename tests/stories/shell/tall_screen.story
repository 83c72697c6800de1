# On a tall phone a list stays under the finger.
start 1080x2400
until Login_NEW_Window.enter
wait 1
shot tall_login.png
enter
shot tall_home.png
rows 45
wait 0.5
drag list 0 -340
expect row[0] 第4行
tap Rows.btn_close

offer 这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。这是一段很长的文字，长到放不下。
tip 网络出现问题啦，请主公到网络信号良好的地方再试一次
wait 0.6
shot tall_offer.png
tap AlertWindow.btn_left
expect no AlertWindow
