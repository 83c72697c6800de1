# Played by the tests, which wait for its clear words.
show button_red
expect button_red
tap btn_missing
