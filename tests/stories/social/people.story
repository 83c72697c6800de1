# The lord chats, finds somebody, befriends him and lets an enemy go. Nobody's words are markup.
start 640x1136
enter
tap btn_liaotian
until ChatLine
push SseChatSend chatcontent={name=<b>赵云 content=<font>冲啊</font>} type=0
push SseChatSend chatcontent={name=盟友 content=只给联盟} type=1
until ChatLine[4].content_txt <b>赵云 :    <font>冲啊</font>
expect no ChatLine[5]
wait 1
tap btn_1
until SendMsgWindow
tap btn_fasong
until TextTip 内容不能为空！
tap tf_content
type 有人一起闯关吗？
tap btn_fasong
received SceChatSend type=0
until ChatLine[5].content_txt 桃园主公 :    有人一起闯关吗？
wait 1
shot chat.png
push SseChatUpdate chatcontent=[{name=赵云 content=只此一句}] type=0
until ChatLine[0].content_txt 赵云 :    只此一句
expect no ChatLine[1]
tap label2
until TextTip 您当前还没有联盟哦

tap btn_misc
tap socialBtn
until FriendScene
expect FriendItem[2]
tap btn_add
tap btn_ok
until TextTip 搜索内容不正确！
tap tf_input
type 20级
tap btn_ok
received SceFriendSearch level=0 name=20级
wait 1
tap tf_input
type +20
tap btn_ok
received SceFriendSearch level=20
until FriendItem[0].btn 邀请
wait 1
shot found.png
tap FriendItem[0].btn
received SceAddFriend type=0
tap btn_back
until FriendItem[3]
tap tab_guanzhu
wait 1
tap FriendItem[0].seal
until FriendOperateWindow
wait 0.5
shot menu.png
tap btn_3
received SceAddFriend type=3
until no FriendItem

# A friend's leave that is answered late does not put friends among the enemies.
tap tab_diren
wait 1
push SseAddFriend uid=nobody type=1
wait 1
expect FriendItem[0].btn 关注
expect no FriendItem[1]
