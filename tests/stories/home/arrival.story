# Home is there in one piece, at once.
start 1080x2400
call
whole Shouye
shot arrival.png
