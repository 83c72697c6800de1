# Letters are answered and thrown away; an invitation is accepted; all of it outlasts the program.
start 640x960
enter
expect btn_chuanshu.youjian_jiaobiao.num 9
tap btn_chuanshu
until MessageScene
expect MailItem[0].tf_name 系统
expect no MailItem[0].btn_2
wait 1
shot letters.png

tap label3
wait 1
expect MailItem[0].tf_msg 孔沧海久仰主公大名，愿与您结为好友。

# An invitation that the server refuses can be accepted later.
refuse SceAddFriend 5036
tap MailItem[0].btn_2
received SceAddFriend type=0
until TextTip 好友次数已经最多
expect no MailItem[0].btn_2
tap label3
wait 1
expect MailItem[0].btn_2 同意
tap MailItem[0].btn_2
received SceAddFriend type=0
expect no MailItem[0].btn_2
tap MailItem[1].btn_2
until SendMsgWindow
tap tf_content
type 明日辰时出发
wait 0.5
shot answer.png
tap btn_fasong
received SceSendMail content=明日辰时出发
until MailItem[2].tf_msg 来信收悉，多谢主公挂念！他日必当登门拜访。
wait 0.5
tap MailItem[1].btn_1
wait 0.5
expect MailItem[1].tf_msg 来信收悉，多谢主公挂念！他日必当登门拜访。
expect no MailItem[2]

# What the open tab lists as it comes is no news at home; what another tab has is.
push SseLoginEmail email=[{title=贺 content=开服}]
wait 0.5
tap btn_shouye
until Shouye
expect btn_chuanshu.youjian_jiaobiao.num 1

restart
enter
tap btn_chuanshu
tap label3
wait 1
expect no MailItem[0].btn_2
expect MailItem[1].tf_msg 来信收悉，多谢主公挂念！他日必当登门拜访。
shot kept.png

# Who begins anew finds one letter, and none of the other game.
newcomer
state guildstep=0 name=刘备 roles=[{rid=110098 level=1}] arranges=[{position=2 rid=110098}]
restart
enter
tap btn_chuanshu
until MailItem[0].tf_name 系统
wait 1
expect no MailItem[1]
