# The program starts on a phone of any shape, and leads to the first screen.
start 640x1136
enter
expect Shouye
shot start.png
