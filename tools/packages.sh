# Sourced by ./play and ./test: installs the Debian packages that the build needs and this machine lacks.

PACKAGES=(cmake ninja-build ccache pkg-config clang-19 clang-format-19 lld-19 llvm-19 libclang-rt-19-dev
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libvorbis-dev libphysfs-dev libpugixml-dev
    libgtest-dev libgmock-dev libbenchmark-dev fonts-morisawa-bizud-gothic
    libgles-dev libegl-dev libgl1-mesa-dri libegl-mesa0)

install_packages() {
    local installed missing=() package
    # It fails for a package that it has never heard of.
    installed=" $({ dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${PACKAGES[@]}" 2>/dev/null || true; } |
        sed -n 's/^installed //p' | tr '\n' ' ') "
    for package in "${PACKAGES[@]}"; do
        [[ $installed == *" $package "* ]] || missing+=("$package")
    done
    ((${#missing[@]})) || return 0

    echo "Installing ${missing[*]}"
    local root=()
    ((EUID == 0)) || root=(sudo)
    "${root[@]}" apt-get update -qq
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}
