# Every scene and every page of the activities.
start
enter
