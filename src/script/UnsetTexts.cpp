/*
 * Keeps one set of text addresses for the whole program and tells which of them are still empty.
 */
#include "script/UnsetTexts.h"

#include <unordered_set>

namespace script {

static std::unordered_set<const void*>& NamedTexts() {
  // Built on first use, so that static UnsetTexts objects can fill it in whatever order they are
  // constructed.
  static std::unordered_set<const void*> fields;
  return fields;
}

UnsetTexts::UnsetTexts(std::initializer_list<const std::string*> fields) {
  NamedTexts().insert(fields.begin(), fields.end());
}

bool UnsetTexts::IsUnset(const void* field) {
  // The lookup must come first: only a registered address is known to be a std::string and may be
  // cast.
  return NamedTexts().contains(field) && static_cast<const std::string*>(field)->empty();
}

}  // namespace script
