# Sourced by ./play and ./test, which call `prepare`: installs the Debian packages that the build needs and this machine
# lacks, and makes sure that there is a place to build in.

CLANG=
if grep -qE 'bookworm|trixie' /etc/os-release; then CLANG=-19; fi  # later releases don't have it

PACKAGES=(cmake ninja-build ccache pkg-config clang$CLANG clang-format$CLANG lld$CLANG llvm$CLANG libclang-rt$CLANG-dev
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libvorbis-dev libphysfs-dev libpugixml-dev
    libgtest-dev libgmock-dev libbenchmark-dev fonts-morisawa-bizud-gothic
    libgles-dev libegl-dev libgl1-mesa-dri libegl-mesa0
    libdecor-0-plugin-1-cairo)  # draws the window's title bar where a Wayland desktop leaves that to the program

prepare() {
    install_packages
    # Where its folder can't be written, as in some containers, ccache would refuse to compile.
    local cache=$(ccache -k cache_dir)
    mkdir -p "$cache" 2>/dev/null && [ -w "$cache" ] || export CCACHE_DISABLE=1
    mkdir -p build 2>/dev/null || true
    [ -w build ] && return
    echo "The folder $PWD can't be written. To build in a folder of your own:
  cmake -S '$PWD' -B ~/emberlake -G Ninja -DEMBERLAKE_BY_FOLDER=ON && cmake --build ~/emberlake --target emberlake game_files && ~/emberlake/emberlake" >&2
    exit 1
}

# Makes build/$1 with the options that follow, and anew if the clone has been moved or copied since.
configure() {
    local clone=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$1/CMakeCache.txt" 2>/dev/null)
    [[ -f build/$1/build.ninja && $clone -ef . ]] && return
    rm -rf "build/$1"
    cmake -S . -B "build/$1" -G Ninja "${@:2}"
}

install_packages() {
    local installed missing=() package
    # It fails for a package that it has never heard of.
    installed=" $({ dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${PACKAGES[@]}" 2>/dev/null || true; } |
        sed -n 's/^installed //p' | tr '\n' ' ') "
    for package in "${PACKAGES[@]}"; do
        [[ $installed == *" $package "* ]] || missing+=("$package")
    done
    ((${#missing[@]})) || return 0

    local root=()
    ((EUID == 0)) || root=(sudo)
    if ((EUID != 0)) && ! sudo -v; then
        echo "An administrator has to install what the build needs:
  apt-get install --no-install-recommends ${missing[*]}" >&2
        exit 1
    fi
    echo "Installing ${missing[*]}"
    "${root[@]}" apt-get update -qq
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}"
}
