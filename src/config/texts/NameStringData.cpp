#include "config/texts/NameStringData.h"

#include "config/texts/TextMarkup.h"

namespace game {

void NameStringData::Init() {
  PATCHABLE();
  if (!mHasLoaded) LoadConfig("namestring", LoadConfigComplete);
}

bool NameStringData::HasLoaded() {
  PATCHABLE();
  return mHasLoaded;
}

void NameStringData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(mHasLoaded).Merge(mNameStringDic, "namestrings/namestring", "ID", "Value");
}

std::string NameStringData::GetText(const std::string& key) {
  PATCHABLE(key);
  auto found = mNameStringDic.find(key);
  return found == mNameStringDic.end() ? key : WithMarkup(found->second);
}

}  // namespace game
