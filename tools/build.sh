# Shared by ./play, ./test and ./bench: installs what is missing, then builds.
# Source it with the folder of the checkout as the working folder.

packages="g++ cmake ninja-build ccache mold pkg-config
  libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libfreetype-dev libgles-dev libegl-dev libgl1-mesa-dri
  libcurl4-openssl-dev libasio-dev nlohmann-json3-dev libzip-dev libsodium-dev libsecret-1-dev
  libfmt-dev libgtest-dev libgmock-dev librsvg2-bin librsvg2-common fontconfig fonttools fonts-lxgw-wenkai fonts-smiley-sans
  python3-numpy lame"

install_missing() {
  local missing
  missing=$(dpkg-query -W -f '${Package} ${Status}\n' $packages 2>/dev/null |
    awk '/install ok installed/ { print $1 }' | sort > /tmp/installed.$$
    printf '%s\n' $packages | sort | comm -23 - /tmp/installed.$$; rm -f /tmp/installed.$$)
  [ -z "$missing" ] && return
  echo "Installing: $(echo $missing)"
  local as_root=""
  [ "$(id -u)" = 0 ] || as_root="sudo"
  $as_root apt-get update -qq
  DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y --no-install-recommends $missing
}

# The icons that pictures are drawn from.
fetch_icons() {
  [ -d art/node_modules/@iconify-json/game-icons ] && return
  command -v npm > /dev/null || DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends npm
  npm install --prefix art --no-package-lock --no-audit --no-fund --silent
}

# build PRESET TARGET...
build() {
  local preset=$1
  shift
  install_missing
  fetch_icons
  [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" > /dev/null
  cmake --build --preset "$preset" --target "$@"
}
