#!/usr/bin/env bash
# Makes a picture of every scene in docs/screens, or only of those named: scripts/screenshots.sh pause message
set -euo pipefail
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
. "$root/scripts/setup.sh"
export pictures=$root/docs/screens data
data=$(mktemp -d)
trap 'rm -rf "$data"' EXIT

# The first picture also builds the game and finds out what this computer lacks.
all=$("$root/run" --scenes)
# Of the debug pages some are enough.
scenes=$(grep -v "^debug-" <<<"$all" && grep -Ex "debug-(ads|info|log|log-popup|main|menu|simulation)" <<<"$all")
"$root/run" --data "$data/first" --after 0 --shot "$data/first.png" >/dev/null
if [ $# -gt 0 ]; then
    scenes=$(printf '%s\n' "$@")
else
    rm -rf "$pictures"
fi
mkdir -p "$pictures"

export game
draw_beside_screens

# Each scene is a new player's game. Five seconds let it come to rest; title, points and opened chests are gone by then.
shoot() {
    local after=5 as=
    case $1 in
    debug-* | board-debug) as=--debug ;;
    start) after=1.5 ;;
    board-combo) after=1.8 ;;
    chest-[123]) after=2.5 ;;
    esac
    dotnet "$game" $as --data "$data/$1" --scene "$1" --language en --size 540x960 --after $after \
        --shot "$pictures/$1.jpg" >"$data/$1.log" 2>&1 && return
    # These log errors to show them, or say which deals the solver has not found.
    [[ $1 != debug-log* && $1 != seeds ]] || return 0
    cat "$data/$1.log" >&2
    echo "There is no picture of $1" >&2
    return 1
}
export -f shoot
xargs -P 4 -I{} bash -c 'shoot {}' <<<"$scenes"
du -sh "$pictures"
