#!/usr/bin/env bash
# Installs what is missing, configures and builds. build.sh [--sanitize LIST] TARGET...
# Prints little when all is well. The build folder is build/, or build/LIST for a sanitized build.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

sanitize=""
if [ "${1:-}" = --sanitize ]; then
  sanitize=$2
  shift 2
fi
folder=build/${sanitize:-plain}

install_missing_packages() {
  local wanted missing
  wanted=$(grep -v '^#' packages.txt)
  # shellcheck disable=SC2086
  missing=$(dpkg-query -W -f='${Package} ${db:Status-Abbrev}\n' $wanted 2>/dev/null | awk '$2 == "ii" {print $1}' |
    sort | comm -13 - <(sort <<<"$wanted"))
  [ -z "$missing" ] && return
  echo "Installing: $(tr '\n' ' ' <<<"$missing")"
  local as_root=()
  [ "$(id -u)" = 0 ] || as_root=(sudo)
  "${as_root[@]}" apt-get update -qq
  # shellcheck disable=SC2086
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
}

install_missing_packages

# One compiler cache serves every checkout on the machine.
export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros

if [ ! -f "$folder/build.ninja" ]; then
  cmake -S . -B "$folder" -G Ninja -DCMAKE_C_COMPILER=clang-14 -DCMAKE_CXX_COMPILER=clang++-14 \
    -DCMAKE_CXX_COMPILER_LAUNCHER=ccache -DSANITIZE="$sanitize" >"/tmp/configure.$$" ||
    { cat "/tmp/configure.$$"; exit 1; }
  rm -f "/tmp/configure.$$"
fi
output=$(cmake --build "$folder" ${BUILD_JOBS:+-j "$BUILD_JOBS"} --target "$@" 2>&1) || {
  echo "$output" | grep -vE '^\[[0-9]+/[0-9]+\] ' | head -n 200
  exit 1
}
