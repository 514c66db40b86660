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
        [ ! -s "$in_vain" ] || : >"$in_vain"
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
        [ ! -d "$checkout/artifacts/content" ] || echo "${missing[*]}" >"$in_vain"
    elif [ -s "$in_vain" ]; then
        : >"$in_vain"
    fi
}

# build RESULT MSBUILD-ARGUMENT...: makes the file RESULT below artifacts, unless nothing has changed since.
build()
{
    local result="$checkout/artifacts/$1" sources=("$checkout"/{Directory.*,assets,src,tests,tools})
    [ ! -f "$in_vain" ] || sources+=("$in_vain")
    [ -f "$result" ] && [ -z "$(find "${sources[@]}" -newer "$result" -print -quit)" ] && return

    if [ -d "$checkout/artifacts/content" ]; then echo "Building" >&2
    else echo "Building the game and making its songs: some minutes, this first time" >&2; fi
    mkdir -p "$checkout/artifacts"
    touch "$checkout/artifacts/begun"
    DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true \
        dotnet msbuild -restore -m -nologo -verbosity:quiet "${@:2}" >&2
    # What was saved during the build is not in it yet.
    touch -r "$checkout/artifacts/begun" "$result"
}

# build_game: ready to run, compiled to machine code so that it starts at once.
build_game()
{
    game="$checkout/artifacts/publish/Lumora/release/Lumora.dll"
    build publish/Lumora/release/Lumora.dll "$checkout/src/Lumora" -target:Publish -property:Configuration=Release
}
