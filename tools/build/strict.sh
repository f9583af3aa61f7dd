# Sourced by our scripts: they run in the repository's root, end at the first failure, and say where that was.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/../.."
trap 'echo "$0:$LINENO: \`$BASH_COMMAND\` failed" >&2' ERR
# The packages' own Python: a version manager's stand-in takes a second to start, and most tests start a play server.
export PATH=$PWD/tools/build/bin:$PATH
# The sanitizer's guess of where libraries keep what belongs to a thread is now and then wrong, and its leak check then crashes.
export ASAN_OPTIONS=intercept_tls_get_addr=0
