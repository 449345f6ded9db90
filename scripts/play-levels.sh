#!/usr/bin/env bash
# Plays every level with several deals, four games at a time, and tells how many of each theme were won:
# scripts/play-levels.sh [DEALS, else 3]
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
export PLAY_EVERY=1 results
results=$(mktemp -d)
trap 'rm -rf "$results"' EXIT

dotnet build tests/Play.Tests --nologo -v quiet >&2
play() {
    PLAY_SEED=$1 dotnet test tests/Play.Tests --no-build --logger "console;verbosity=detailed" \
        --filter "FullyQualifiedName~LevelTests&DisplayName~inJourney&DisplayName~$2" >"$results/$1-$2" 2>&1 && return
    cat "$results/$1-$2" >&2
    return 1
}
export -f play
for deal in $(seq "${1:-3}"); do
    printf '%s\n' "$deal False" "$deal True"
done | xargs -P 4 -L 1 bash -c 'play "$0" "$1"'

cat "$results"/* | awk '/^[^ ]+: [0-9]+ of [0-9]+ won$/ {
    sub(":", "", $1)
    if (!($1 in played)) themes[++count] = $1
    won[$1] += $2
    played[$1] += $4
} END {
    for (i = 1; i <= count; i++) {
        theme = themes[i]
        printf "%-10s %4d of %4d  %3.0f %%\n", theme, won[theme], played[theme], 100 * won[theme] / played[theme]
    }
}'
