# Sourced by our scripts: they run in the repository's root, end at the first failure, and say where that was.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/../.."
trap 'echo "$0:$LINENO: \`$BASH_COMMAND\` failed" >&2' ERR
