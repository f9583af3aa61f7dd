/*
 * Cuts a path after its last slash; npos + 1 wraps to 0, so a path without one stays whole.
 */
#include "update/ComTool.h"

namespace game {

std::string ComTool::GetABNameByPath(const std::string& path) {
  PATCHABLE(path);
  return path.substr(path.rfind('/') + 1);
}

}  // namespace game
