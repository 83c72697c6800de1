# An upgrade that is refused can be tried again; a late answer and a new login take back the cards chosen for it.
start 640x1136
enter
tap shouyeBtn_3
until Wugong
wait 1
tap SkillItem[0].level_btn
until SkillUpgrade
tap skill_1
until SkillSelect
wait 1
tap SelectSkillItem[0]
tap btn_ok
wait 0.5
refuse SceCardUpgrade 1004
tap level_btn
until TextTip 银两不足
received SceCardUpgrade id=1028 feed=[1033]
wait 0.5
silent SceCardUpgrade
tap level_btn
received SceCardUpgrade id=1028 feed=[1033]
pass 20
agree

# The answer comes when the same card has been chosen for another skill.
tap cancel_btn
until Wugong
wait 1
tap SkillItem[3].level_btn
until SkillUpgrade
tap skill_1
until SkillSelect
wait 1
tap SelectSkillItem[0]
tap btn_ok
wait 0.5
refuse SceCardUpgrade 1004
tap level_btn
received SceCardUpgrade feed=[1033]
wait 0.5
request SceCardUpgrade id=1028 feed=[1033]
received SceCardUpgrade
wait 1
expect no result_mc
expect no info_mc
tap level_btn
wait 0.5
received no SceCardUpgrade
agree

# After a new login the player chooses again.
tap skill_1
until SkillSelect
wait 1
tap SelectSkillItem[0]
cut
wait 1
request SceShopItems
until NoticeInfoWindow
wait 1
tap NoticeInfoWindow.btn_close
wait 1
expect no info_mc
tap skill_1
until SkillSelect
wait 1
tap SelectSkillItem[1]
tap btn_ok
wait 0.5
tap level_btn
received SceCardUpgrade feed=[1035]
until result_mc
agree
