# Read by the commands at the root: makes sure that the system has what the command needs, and nothing twice.

# Without a language library on the system the SDK starts only in this mode.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_CLI_UI_LANGUAGE=en DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

install() {
    local root=()
    if [ "$(id -u)" != 0 ]; then
        if ! command -v sudo >/dev/null; then
            echo "Please install these packages first: $*" >&2
            exit 1
        fi
        root=(sudo)
    fi
    echo "Installing $*" >&2
    # A source that cannot be reached may not matter. For another installation apt waits by itself, for another update not.
    local log tries=0
    until log=$("${root[@]}" env LC_ALL=C apt-get update -q 2>&1) || [[ $log != *"Could not get lock"* ]] || ((++tries > 300)); do sleep 1; done
    if ! log+=$'\n'$("${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -yq --no-install-recommends -o DPkg::Lock::Timeout=300 "$@" 2>&1); then
        tail -n 5 <<<"$log" >&2
        echo "These packages could not be installed: $*" >&2
        exit 1
    fi
}

# need COMMAND: the packages that tools/packages.txt lists for it, and the SDK.
need() {
    if command -v dpkg-query >/dev/null; then
        local missing=() package commands
        while read -r package commands; do
            [[ $package != "#" && " $commands " == *" $1 "* ]] || continue
            dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q "ok installed" || missing+=("$package")
        done < tools/packages.txt
        [ ${#missing[@]} = 0 ] || install "${missing[@]}"
    fi
    if ! dotnet --list-sdks 2>/dev/null | grep -q '^10\.'; then
        if command -v apt-get >/dev/null && apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1; then
            install dotnet-sdk-10.0
        else
            echo "The .NET 10 SDK is missing. It can be had from https://dotnet.microsoft.com/download" >&2
            exit 1
        fi
    fi
}

# Starts a virtual screen for the rest of the script where there is none.
need_screen() {
    [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || return 0
    local number
    # Without -noreset it starts anew, and is gone for a moment, whenever the last window closes.
    exec {screen}< <(exec Xvfb -displayfd 1 -screen 0 1280x720x24 -nolisten tcp -noreset 2>/dev/null)
    trap "kill $! 2>/dev/null" EXIT
    read -r number <&"$screen"
    export DISPLAY=":$number"
}

# build PROJECT: in Release, silent unless it fails.
build() {
    local log problems
    if ! log=$(dotnet build "$1" -c Release -v q -tl:off 2>&1); then
        problems=$(grep -E "error|warning" <<<"$log" | sort -u)
        echo "${problems:-$log}" >&2
        exit 1
    fi
}
