# Sourced by ./play and ./test: installs the Debian or Ubuntu packages that are missing.
PACKAGES="g++ cmake ninja-build ccache mold pkg-config libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libfreetype-dev libharfbuzz-dev
libyaml-cpp-dev nlohmann-json3-dev libgtest-dev libgmock-dev libbenchmark-dev fonts-noto-core fonts-noto-cjk"

missing=""
for package in $PACKAGES; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q "ok installed" || missing="$missing $package"
done
if [ -n "$missing" ]; then
    echo "Installing:$missing" >&2
    as_root=""
    [ "$(id -u)" = 0 ] || as_root=sudo
    $as_root apt-get update -qq >&2
    DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y -qq --no-install-recommends $missing >&2
fi
