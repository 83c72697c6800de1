# An edition that takes no money refuses on every road to the recharge window.
start edition=unpaid
enter
feature SHOW_CHONGZHI
until AlertWindow.tf_word_2 充值功能暂未开放，敬请期待！
expect no RechargeWindow
tap AlertWindow.btn_left
tap btn_jishi
tap Shop.btn_chongzhi
expect AlertWindow.tf_word_2 充值功能暂未开放，敬请期待！
expect no RechargeWindow
