# Letters are read, answered and thrown away; an invitation is accepted.
start 640x960
enter
tap btn_chuanshu
until MessageScene
wait 1
shot mail.png
tap label3
wait 1
shot mail3.png
tap label4
wait 1
shot mail4.png
