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

# but FOLDER PATTERN: all files of a folder but those
but() { find "$1" -type f | grep -vE "^$1/($2)$"; }

forbid runtime '' 'runtime/'
forbid 'net transport' "(module|manager|uiComponent|Tool|extensions|$screens)/" 'Tool/platform/PlatformManager\.h'
forbid 'module util' "(manager|uiComponent|Tool|extensions|$screens)/" \
    '(manager/(WebManager|TutorialManager)|Tool/platform/(PlatformManager|StoreItem))\.h'
forbid 'uiComponent Tool' "($screens)/"
forbid "$(but uiComponent '(BaseButton|BasicItem|ItemSlot|ScrollContainer|TextTip|View)\.cpp')" '(manager|Tool|extensions)/'
forbid 'halcyxlib extensions' "(manager|module|$screens)/"
forbid "$(but manager '(handlers/.*|FunctionLaunchManager|UIManager|WindowManager|openPlace)\.cpp')" "($screens)/"
# The bottom, whatever its folder.
forbid 'app/GameData.h app/GameData.cpp app/Edition.h app/Edition.cpp' "(module|manager|uiComponent|$screens)/"
# Screens call each other; only what lies below them asks Face.
forbid "${screens//|/ }" 'module/Face\.h'

exit $faults
