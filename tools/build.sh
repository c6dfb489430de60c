# Shared by ./play, ./test, ./bench and ./tidy: installs what is missing, then builds.
# Source it with the folder of the checkout as the working folder.

packages="clang-16 libclang-rt-16-dev g++ cmake ninja-build ccache mold pkg-config
  libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libfreetype-dev libgles-dev libegl-dev libgl1-mesa-dri
  libcurl4-openssl-dev libasio-dev nlohmann-json3-dev libzip-dev libsodium-dev libsecret-1-dev
  libfmt-dev libgtest-dev libgmock-dev librsvg2-bin librsvg2-common fontconfig fonttools fonts-lxgw-wenkai fonts-smiley-sans
  python3-numpy lame"

# What is drawn and compiled is kept for all checkouts of a user. Who has no home to write to keeps it in this one.
cache=${XDG_CACHE_HOME:-${HOME:-}/.cache}
if ! { mkdir -p "$cache" && [ -w "$cache" ]; } 2> /dev/null; then
  export XDG_CACHE_HOME=$PWD/build/cache
fi

# As many jobs as cores and gigabytes allow: a compiler takes up to one.
if [ -z "${CMAKE_BUILD_PARALLEL_LEVEL:-}" ]; then
  CMAKE_BUILD_PARALLEL_LEVEL=$(awk -v cores="$(nproc)" '/^MemAvailable:/ { free = int($2 / 1024 / 1024) }
    END { print free < 1 ? 1 : free < cores ? free : cores }' /proc/meminfo)
fi
export CMAKE_BUILD_PARALLEL_LEVEL

missing_packages() {
  command -v dpkg-query > /dev/null || return  # no Debian: nobody knows
  printf '%s\n' $packages | grep -vxF "$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -nE 's/^(installed|triggers-[a-z]+) //p')"
}

install_missing() {
  local missing as_root=""
  missing=$(missing_packages) || return 0
  echo "Installing:" $missing
  [ "$(id -u)" = 0 ] || as_root=sudo
  # A fresh machine may just be updating itself: wait for that.
  if ! { $as_root apt-get update -qq && $as_root env DEBIAN_FRONTEND=noninteractive \
    apt-get -o DPkg::Lock::Timeout=600 install -y --no-install-recommends $missing; }; then
    echo "These packages could not be installed. An administrator can do it:" >&2
    echo "  apt-get install --no-install-recommends" $missing >&2
    exit 1
  fi
}

# Two builds in one checkout would write over each other.
wait_for_others() {
  mkdir -p build
  exec 9> build/lock
  flock --nonblock 9 || { echo "This checkout is being built already; waiting for that." >&2 && flock 9; }
}

# prepare PRESET: all that goes before building.
prepare() {
  wait_for_others
  install_missing
  local made_for
  made_for=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$1/CMakeCache.txt" 2> /dev/null) || true
  # A checkout that was copied or moved would go on building the old folder's sources.
  if ! [ -f "build/$1/build.ninja" ] || ! [ "$made_for" -ef . ] || ! grep -q 'COMPILER:.*clang' "build/$1/CMakeCache.txt"; then
    cmake --fresh --preset "$1" > /dev/null
  fi
}

# build PRESET TARGET...
build() {
  local preset=$1
  shift
  prepare "$preset"
  cmake --build --preset "$preset" --target "$@" -- -k 5  # tells of some mistakes, not only of the first
  exec 9>&-
}
