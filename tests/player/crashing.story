# Played by the tests: whoever looks for a crash learns where it happened.
show button_red
crash
