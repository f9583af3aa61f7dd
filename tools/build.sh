#!/usr/bin/env bash
# Installs what is missing, configures and builds, in build/VARIANT: build.sh [--variant VARIANT] TARGET...
# The variant is plain (quick to build), fast (quick to run), or sanitizers: address,undefined or thread.
source "$(dirname "$0")/build/strict.sh"

variant=plain
if [ "${1:-}" = --variant ]; then
  variant=$2
  shift 2
fi
folder=build/$variant

tools/build/install_packages packages.txt || exit

# One compiler cache serves every checkout on the machine, see docs/build.md. It takes its prefix apart at spaces, so that
# is found on the PATH.
export PATH=$PWD/tools/build:$PATH
export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1 CCACHE_MAXSIZE=20G \
  CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_PREFIX=in_turn

mkdir -p "$folder"
exec 7>"$folder/lock"
flock 7  # two builds in one folder would damage it
# In a checkout that was moved or copied, the folder would build the former one. Accounts stay, and the content's versions.
home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null || true)
if [ -n "$home" ] && [ ! "$home" -ef . ]; then
  find "$folder" -mindepth 1 -maxdepth 1 ! -name data ! -name lock ! -name 'packaged*' -exec rm -r {} +
fi
if [ ! -f "$folder/build.ninja" ]; then
  echo "The first build in $folder takes some minutes."
  cmake -S . -B "$folder" -G Ninja -DCMAKE_C_COMPILER=clang-14 -DCMAKE_CXX_COMPILER=clang++-14 \
    -DCMAKE_CXX_COMPILER_LAUNCHER=ccache -DVARIANT="$variant" --log-level=WARNING >/dev/null
fi
# Several failures at once save as many rounds.
ninja -C "$folder" -k 8 -j "${BUILD_JOBS:-$(nproc)}" "$@" 2>&1 | tools/build/progress.py || exit
