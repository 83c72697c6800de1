#!/usr/bin/env bash
# Runs a command beside a secret service of its own, far from the desktop's.
set -eu
place=$(mktemp -d)
trap 'rm -rf "$place"' EXIT
unset GNOME_KEYRING_CONTROL
# The service's libraries keep their tables until the process ends.
HOME=$place XDG_DATA_HOME=$place XDG_RUNTIME_DIR=$place OWN_KEYRING=1 ASAN_OPTIONS=detect_leaks=0 dbus-run-session -- \
    bash -c 'printf practice | gnome-keyring-daemon --unlock --components=secrets > /dev/null && "$@"' - "$@"
