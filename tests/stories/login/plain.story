start edition=plain
until enter
shot guest.png
tap btn_regist
shot regist.png
