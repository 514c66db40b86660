# Sourced by ./play, ./test and ./bench: installs what the machine lacks, and says nothing when it lacks nothing.
# Usage: install_needs PURPOSE PACKAGE...

install_needs()
{
    local purpose=$1 missing=()
    shift
    [ "$(uname -s)" = Linux ] || return 0
    command -v dotnet >/dev/null || { echo "Lumora needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2; return 1; }
    if ! command -v dpkg-query >/dev/null; then
        echo "Lumora needs these packages, under the names that your system gives them: $*"
        return 0
    fi

    local installed
    installed=$(dpkg-query -W -f='${db:Status-Abbrev} ${Package}\n' "$@" 2>/dev/null | awk '$1 == "ii" { print $2 }')
    for package in "$@"; do
        grep -qx "$package" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    echo "Installing what $purpose needs: ${missing[*]}"
    local as_root=()
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    "${as_root[@]}" apt-get update -qq || true
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# What the window, the pictures, the texts and the sound are made with.
GAME_NEEDS=(libgl1 libegl1 libgl1-mesa-dri libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxss1 libxkbcommon0
    libfontconfig1 fonts-noto-cjk ffmpeg)
# Dates and names are written by ICU, whose package has another name in every release; this one brings it.
! command -v ldconfig >/dev/null || ldconfig -p | grep -q libicuuc || GAME_NEEDS+=(libicu-dev)
