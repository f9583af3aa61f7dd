/*
 * Loads the name strings and turns a key into its text with markup, or returns the key itself when
 * it has no entry.
 */
#include "config/NameStringData.h"

#include "config/TextMarkup.h"

namespace game {

void NameStringData::Init() {
  if (!mHasLoaded) LoadConfig("namestring", LoadConfigComplete);
}

bool NameStringData::HasLoaded() {
  return mHasLoaded;
}

void NameStringData::LoadConfigComplete(const Own<Object>& o, const Value&) {
  // A later call without a file leaves the flag set; until a file has come, Init tries again.
  mHasLoaded |= bool(ConfigFile(o));
  mNameStringDic.Merge(o, "namestrings/namestring", {"ID", "Value"});
}

std::string NameStringData::GetText(const std::string& key) {
  auto found = mNameStringDic.find(key);
  return found == mNameStringDic.end() ? key : WithMarkup(found->second);
}

}  // namespace game
