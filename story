#!/usr/bin/env bash
# ./story FILE...: builds what is needed and plays these stories without a display.
start=$PWD
cd "$(dirname "$0")"
source tools/project.sh
[ $# -gt 0 ] || { echo "usage: ./story FILE..."; exit 2; }
install_packages
folder=build/test
[ -d "$folder" ] || folder=build/play
mkdir -p build
build "$folder" story-player > build/story.log 2>&1 || { cat build/story.log; exit 1; }
player=$PWD/$folder/story-player
cd "$start"
exec "$player" "$@"
