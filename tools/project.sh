# Shared by ./run, ./test and ./story: installs what the project needs, and builds it.
set -euo pipefail

packages=(
    clang lld cmake ninja-build pkg-config
    libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev
    libpango1.0-dev librsvg2-dev libpng-dev libjpeg-dev
    libavformat-dev libavcodec-dev libswscale-dev libswresample-dev
    libcurl4-openssl-dev libasio-dev libssl-dev libzip-dev zlib1g-dev libzstd-dev
    nlohmann-json3-dev libpugixml-dev libsecret-1-dev
    protobuf-compiler libprotobuf-dev libprotoc-dev
    fonts-lxgw-wenkai fonts-noto-cjk
)
test_packages=(libclang-rt-dev libgtest-dev libbenchmark-dev xvfb xdotool gnome-keyring dbus-daemon)

install_packages() {
    if ! command -v dpkg-query apt-get > /dev/null; then
        echo "This is no Debian: install the like of these yourself: ${packages[*]}" >&2
        return
    fi
    local installed missing=() package as_root=()
    installed=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p')
    for package in "${packages[@]}"; do
        grep -qxF "$package" <<< "$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    if [ "$(id -u)" != 0 ] && ! command -v sudo > /dev/null; then
        echo "These packages are missing. Install them as root, then start this again:" >&2
        echo "    apt-get install --no-install-recommends ${missing[*]}" >&2
        exit 1
    fi
    echo "Installing ${missing[*]}"
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    "${as_root[@]}" apt-get update -q
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends "${missing[@]}"
}

# build PRESET TARGET...: into build/PRESET; "test" has sanitizers, "play" is for speed
build() {
    local preset=$1
    shift
    [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset"
    cmake --build --preset "$preset" --target "$@"
}

# Whether --help is among the arguments.
wants_help() { [[ " $* " == *" --help "* ]]; }
