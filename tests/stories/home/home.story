# The lord's state comes in while home is shown, and home shows it at once.
start 640x960
state level=10 newtaskstate=false powerTimer=20 arranges=[{position=1 rid=110001} {position=2 rid=110008}]
enter
expect cell[0].board_name 关羽
expect cell[1].board_name 赵云
expect no cell[2].ico_mc
expect btn_7day
expect tips
shot home.png
tap cell[4]
expect TextTip 主公达到15级，开启此阵位！

# More money: a tip, a flash, the new amount.
wait 2
push SseUpdateUser cash=1388
until TextTip 恭喜主公获得100元宝
expect tf_yuanbao 1288
wait 0.5
expect tf_yuanbao 1388

# Strength grows back.
expect tf_tili 38/50
until tf_tili 39/50

# What others say passes by; their words are no markup.
push SseChatSend type=0 chatcontent={name="<b>张飞" content="燕人张翼德在此！<font size='90'>谁敢与我决一死战"}
wait 1.2
expect tipTxt <b>张飞 :    燕人张翼德在此！<font size='90'>谁敢与我决一死战
shot chat.png
wait 4
push SseChatSend type=0 chatcontent={name=关羽 content=三弟莫急}
wait 3
expect tipTxt 关羽 :    三弟莫急
wait 4
expect no chat_tip_mc

# A line that comes while the last one fades out takes its place.
push SseChatSend type=0 chatcontent={name=张飞 content=喝酒去}
wait 6.3
push SseChatSend type=0 chatcontent={name=刘备 content=同去同去}
wait 1.5
expect tipTxt 刘备 :    同去同去
wait 6

# The features scroll, and lead on or say what they take. The bar stays only for who left through it.
tap shouyeBtn_9
expect TextTip 主公达到15级，开启此功能！
drag shouyeBtn_5 -300 0
tap shouyeBtn_8
shot bar.png
tap btn_misc
tap btn_shouye
expect shouyeBtn_8
tap btn_misc
tap btn_shouye
expect no shouyeBtn_8

# The bag opens on its items, whatever it showed last.
feature SHOW_GENERALSTAR
until Backpacker.tf_info 您所拥有的所有将星
tap btn_shouye
tap shouyeBtn_5
expect Backpacker.tf_info 您拥有的除卡牌和魂魄以外的所有物品
