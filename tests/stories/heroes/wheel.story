# The wheel comes when the light has faded, and ends on its own prize, whatever comes meanwhile.
start 640x960
enter
push SseRoleInvite result=0 type=10000 rolesoul={rid=340001 counter=99} soullist=[{itemid=340006 itemcnt=2} {itemid=340010 itemcnt=1}] rand=1
until heroInfoMc
wait 0.6
expect no soulPanel
wait 0.3
expect soulPanel
expect no extraSoul
wait 0.6
expect extraSoul.cover
expect soulPanel
push SseRoleInvite result=0 type=10000 rand=1
wait 1.2
expect soulPanel.hero2.xuanzhongkuang
until no soulPanel
expect no extraSoul.cover
expect extraSoul.tf_info 黄忠（乙）魂魄 × 1
tap RecallWindow.btn_right
until no RecallWindow

# No prize is announced that the wheel does not hold, nor one of an earlier call.
push SseRoleInvite result=0 type=10000 rolesoul={rid=340001 counter=109} soullist=[{itemid=340006 itemcnt=2}] rand=4
until RecallWindow.btn_right
expect no extraSoul
tap RecallWindow.btn_right
push SseRoleInvite result=0 type=10000 soullist=[{itemid=340006 itemcnt=2}] rand=0
push SseRoleInvite result=0 type=10 rolesoul={rid=340001 counter=119}
until RecallWindow.btn_right
expect no extraSoul
tap RecallWindow.btn_right
until no RecallWindow

# Of two heroes who come together, the first loses his film and still comes out of the light.
push SseRoleInvite result=0 type=10 role={rid=110003 level=1}
wait 0.3
push SseRoleInvite result=0 type=10 role={rid=110005 level=1}
wait 5
tap RecallWindow[1].btn_right
until RecallWindow.tf_name 曹操
tap RecallWindow.btn_right
until no RecallWindow
