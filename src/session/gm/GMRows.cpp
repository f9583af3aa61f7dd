/*
 * Fills the rows for tester commands and control keys; PATCHABLE_CONSTRUCTOR then gets the object
 * and the same arguments, and a GMInfo's id stays 0.
 */
#include "session/gm/GMRows.h"

namespace game {

GMInfo::GMInfo(int type, const std::string& command, const std::string& desc, bool isBatch)
    : type(type), command(command), desc(desc), isBatch(isBatch) {
  PATCHABLE_CONSTRUCTOR(this, type, command, desc, isBatch);
}

KeyCodeInfo::KeyCodeInfo(const std::string& name, const std::string& keyCode, const std::string& desc)
    : name(name), keyCode(keyCode), desc(desc) {
  PATCHABLE_CONSTRUCTOR(this, name, keyCode, desc);
}

}  // namespace game
