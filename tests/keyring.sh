#!/usr/bin/env bash
# Runs a command beside a secret service of its own, far from the desktop's. Fails if the service asks for a password.
set -eu
place=$(mktemp -d)
trap 'rm -rf "$place"' EXIT
unset GNOME_KEYRING_CONTROL
# What the service would start to ask.
mkdir -p "$place/dbus-1/services"
printf '[D-BUS Service]\nName=org.gnome.keyring.SystemPrompter\nExec=/bin/touch %s/asked\n' "$place" \
    > "$place/dbus-1/services/prompter.service"
# The service's libraries keep their tables until the process ends.
HOME=$place XDG_DATA_HOME=$place XDG_RUNTIME_DIR=$place OWN_KEYRING=1 ASAN_OPTIONS=detect_leaks=0 dbus-run-session -- \
    bash -c 'printf practice | gnome-keyring-daemon --unlock --components=secrets > /dev/null && "$@"' - "$@"
[ ! -e "$place/asked" ] || { echo "The player would have been asked for a password."; exit 1; }
