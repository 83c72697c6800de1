# A skill is upgraded by feeding others to it, five at most; the chance shows first.
start 640x1136
enter
tap shouyeBtn_3
until Wugong
wait 1
shot skills.png
tap SkillItem[0].level_btn
until SkillUpgrade
expect no info_mc
tap skill_1
until SkillSelect
wait 1
shot pick.png
tap SelectSkillItem[0]
tap SelectSkillItem[1]
tap SelectSkillItem[2]
tap SelectSkillItem[1]
tap btn_ok
until tf_gailv 12 %
wait 0.5
shot feed.png
answer SceCardUpgrade SseCardUpgrade result=0 id=1028 level=1 feed=[1033 1035]
tap level_btn
until tf_chenggong_shibai 升级失败！
tap level_btn
until SkillSelect
wait 0.5
tap btn_ok
expect no info_mc
tap cancel_btn
until Wugong
