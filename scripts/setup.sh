# Shared by the other scripts, which set root: makes sure that what the game needs is there.

die() {
    echo "$1" >&2
    exit 1
}

# need COMMAND-OR-LIBRARY PACKAGE ...: installs the packages of all that is missing, or names them. Other systems bring
# what the game needs.
need() {
    [ "$(uname)" = Linux ] || return 0
    local missing=()
    while [ $# -gt 0 ]; do
        command -v "$1" >/dev/null || ldconfig -p 2>/dev/null | grep -q "$1" || missing+=("$2")
        shift 2
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    command -v apt-get >/dev/null || die "Missing: ${missing[*]}"
    [ "$(id -u)" = 0 ] || die "Missing packages; install them with: sudo apt-get install ${missing[*]}"
    echo "Installing ${missing[*]}"
    local said
    said=$({ apt-get update -qq &&
        DEBIAN_FRONTEND=noninteractive apt-get install -y -qq -o DPkg::Lock::Timeout=300 "${missing[@]}"; } 2>&1) ||
        die "These packages could not be installed: ${missing[*]}
$(tail -n 5 <<<"$said")"
}

# The game as run has built it last. Git ignores this folder.
game=$root/artifacts/game/TileHearth.dll

# A picture needs no display: the game then draws beside all screens.
draw_beside_screens() {
    unset DISPLAY WAYLAND_DISPLAY
    export XDG_RUNTIME_DIR="${XDG_RUNTIME_DIR:-${TMPDIR:-/tmp}}"
}

command -v dotnet >/dev/null || die "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"
# Some scripts read what the SDK says.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en
