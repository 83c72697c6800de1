#!/usr/bin/env bash
# ./story FILE...: builds what is needed and plays these stories without a display. --help lists the steps.
start=$PWD
cd "$(dirname "$0")"
source tools/project.sh
install_packages
preset=test
[ -d build/test ] || preset=play
mkdir -p build
build "$preset" story-player > build/story.log 2>&1 || { cat build/story.log; exit 1; }
player=$PWD/build/$preset/story-player
cd "$start"
exec "$player" "$@"
