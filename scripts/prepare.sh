# Sourced by ./play, ./test and ./bench: has ready what they need, and says nothing when all is ready.

checkout=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# Packages that could not be installed.
in_vain="$checkout/artifacts/not-installed"

# What .NET, the window, the pictures, the texts and the movies are made with.
GAME_NEEDS=(ca-certificates libgl1 libegl1 libxcursor1 libxi6 libxrandr2 libxss1 libfontconfig1 fonts-noto-cjk ffmpeg)

# install_needs PACKAGE...: installs what a Debian or Ubuntu machine lacks. Elsewhere the game tells what it misses.
install_needs()
{
    command -v dotnet >/dev/null || { echo "Lumora needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2; return 1; }
    command -v dpkg-query >/dev/null || return 0

    local installed package missing=()
    installed=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' "$@" 2>/dev/null || true)
    for package in "$@"; do
        [[ $'\n'$installed$'\n' == *$'\n'"installed $package"$'\n'* ]] || missing+=("$package")
    done
    # .NET writes dates and names with ICU, whose package has another name in every release.
    [ -n "$(compgen -G '/usr/lib/*/libicuuc.so.*')" ] || missing+=('^libicu[0-9]+$')
    if [ ${#missing[@]} -eq 0 ]; then
        # What has come since lets the next build make more.
        [ ! -s "$in_vain" ] || note_missing
        return 0
    fi
    # Whoever plays without some of it is not asked again each time.
    [ "${missing[*]}" != "$(cat "$in_vain" 2>/dev/null)" ] || return 0

    local as_root=() complaints
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    echo "Installing what is missing: ${missing[*]}" >&2
    if ! complaints=$({ "${as_root[@]}" apt-get update -qq &&
        "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}"; } 2>&1 >/dev/null)
    then
        printf '%s\n' "${complaints##*$'\n'}" "Going on without. To install it later: sudo apt-get install ${missing[*]}" >&2
        note_missing "${missing[*]}"
    elif [ -s "$in_vain" ]; then
        note_missing
    fi
}

# note_missing [PACKAGES]: for the next start. Before the first build there is no need, in somebody else's checkout no right to.
note_missing()
{
    [ ! -w "$checkout/artifacts/content" ] || printf '%s' "$*" >"$in_vain"
}

# build RESULT MSBUILD-ARGUMENT...: makes the file RESULT below artifacts and all that belongs to it, unless nothing has changed since.
build()
{
    # Touched at the very end: a build that was broken off may have made RESULT itself.
    local made="$checkout/artifacts/$1.made" begun="$checkout/artifacts/begun" home="${HOME:-}" lock
    ! is_new "$made" || return 0
    mkdir -p "$checkout/artifacts"

    # Two builds at once would write over each other's files.
    exec {lock}>"$checkout/artifacts/lock"
    if command -v flock >/dev/null && ! flock -n "$lock"; then
        echo "Waiting for another build to end" >&2
        flock "$lock"
    fi
    if ! is_new "$made"; then
        if [ -d "$checkout/artifacts/content" ]; then echo "Building" >&2
        else echo "Building the game and making its songs: some minutes, this first time" >&2; fi
        # .NET keeps the packages that it fetches in the home folder.
        [ -w "$home" ] || { home="$checkout/artifacts/home"; mkdir -p "$home"; }
        touch "$begun"
        # What .NET leaves running must not hold the lock.
        HOME="$home" DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true \
            dotnet msbuild -restore -m -nologo -verbosity:quiet "${@:2}" >&2 {lock}>&-
        # What was saved during the build is not in it yet.
        touch -r "$begun" "$made"
    fi
    exec {lock}>&-
}

# is_new FILE: it is there, and no source has changed since.
is_new()
{
    local sources=("$checkout"/{Directory.*,assets,src,tests,tools})
    [ ! -f "$in_vain" ] || sources+=("$in_vain")
    [ -f "$1" ] && [ -z "$(find "${sources[@]}" -newer "$1" -print -quit)" ]
}

# build_game: ready to run, compiled to machine code so that it starts at once.
build_game()
{
    game="$checkout/artifacts/publish/Lumora/release/Lumora.dll"
    build publish/Lumora/release/Lumora.dll "$checkout/src/Lumora" -target:Publish -property:Configuration=Release
}
