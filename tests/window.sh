#!/usr/bin/env bash
# The real program in a real window on a virtual display, against the practice server as a program of its own.
#   window.sh GAME SERVER
set -euo pipefail

folder=$(mktemp -d)
program=$1 game= started=()
trap 'kill $game "${started[@]}" 2> /dev/null || true; wait; rm -rf "$folder"' EXIT

# await WHAT COMMAND...: tries it again and again, for a minute at most
await() {
    local what=$1 end=$((SECONDS + 60))
    shift
    until "$@"; do
        [ $SECONDS -lt $end ] || { echo "Waited in vain for $what."; cat "$folder"/{server,game}; exit 1; }
        sleep 0.5
    done
}
count() { grep -cx "$1" "$folder/server" || true; }
# click X Y REQUEST COUNT: clicks, unless the server has had more than so many of them
click() { [ "$(count "$3")" -gt "$4" ] || { xdotool mousemove --window "$window" "$1" "$2" click 1; false; }; }
find_window() { window=$(xdotool search --onlyvisible --pid "$game"); }

touch "$folder/game"
Xvfb -noreset -displayfd 3 -screen 0 1280x800x24 3> "$folder/display" 2> /dev/null &
started+=($!)
"$2" --port 0 --game-port 0 --log > "$folder/server" &
started+=($!)
await "the display" test -s "$folder/display"
await "the server" test -s "$folder/server"

export DISPLAY=:$(< "$folder/display") DBUS_SESSION_BUS_ADDRESS=disabled:
export SDL_VIDEODRIVER=x11 SDL_AUDIODRIVER=dummy SDL_RENDER_DRIVER=software SDL_FRAMEBUFFER_ACCELERATION=0

log_in() {
    "$program" --server "$(head -1 "$folder/server")" --private "$folder/private" &> "$folder/game" &
    game=$!
    await "the window" find_window
    # It is as high as the display allows, and keeps its proportion.
    eval "$(xdotool getwindowgeometry --shell "$window")"
    ((HEIGHT <= 800 && HEIGHT * 2 == WIDTH * 3)) || { echo "The window is ${WIDTH}x$HEIGHT."; exit 1; }
    # Places are those of the drawings, which are 960 high.
    await "the login" click $((WIDTH / 2)) $((HEIGHT * 860 / 960)) SceLoadCollection "$(count SceLoadCollection)"
}

# A day's first login brings gifts, whose windows cover the bar. Told to end, the program ends well.
log_in
kill "$game"
wait "$game"
log_in

# At 1000x480 the game has half its design size and begins at 340; the click is on the activities, below the notices.
sleep 2
before=$(count SceLevelRewardList)
xdotool windowsize --sync "$window" 1000 480
await "the activities" click $((340 + 448 / 2)) $((904 / 2)) SceLevelRewardList "$before"
