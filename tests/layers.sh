#!/usr/bin/env bash
# Names file and line wherever a layer includes what lies above it.
cd "$(dirname "$0")/../src" || exit 2

screens='scenes|window|commonUI|battle'
faults=0

# forbid FOLDERS WHAT [EXCEPT]: patterns for the beginning of an included path
forbid() {
    # shellcheck disable=SC2086
    grep -rnE "^#include \"($2)" $1 | grep -vE "#include \"(${3:-none})" && faults=1
}

forbid runtime '' 'runtime/'
forbid 'net transport' "(module|manager|uiComponent|$screens)/"
forbid 'module util' "(manager|uiComponent|$screens)/" 'manager/(WebManager|ConfigManager|TutorialManager)\.h'
forbid uiComponent "($screens)/"
# The bottom, whatever its folder.
forbid 'app/GameData.h app/GameData.cpp app/Edition.h app/Edition.cpp' "(module|manager|uiComponent|$screens)/"
# Screens call each other; only what lies below them asks Face.
forbid "${screens//|/ }" 'module/Face\.h'

exit $faults
