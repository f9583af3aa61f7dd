/*
 * Loads the chat keywords into one map by id and tests whether a text contains a given one.
 * KeywordIn goes through GetItemDataById, which asks for the map by way of Loaded, the counterpart
 * of the Mark at the end of loading.
 */
#include "units/tables/BigWorldData.h"
#include "app/tools/ParseNumber.h"
#include "config/ConfigFile.h"
#include "config/texts/TextData.h"

namespace game {

void BigWorldData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"world_keyword", {this, &BigWorldData::LoadKeywordComplete}, Versions::Channel}});
}

void BigWorldData::Clear() {
  PATCHABLE(this);
  ClearWith(mFontKeyDic);
}

void BigWorldData::LoadKeywordComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mFontKeyDic, "world_keywords/world_keyword", &TalkFontKey::id).Mark(mLoaded);
}

TalkFontKey* BigWorldData::GetItemDataById(int id) {
  PATCHABLE(id);
  return Loaded(mFontKeyDic).Find(id);
}

TalkFontKey* BigWorldData::KeywordIn(std::string_view text, const std::string& id) {
  TalkFontKey* keyword = GetItemDataById(ParseNumber<int>(id));
  // An id without a row ends here, before fontKey is read. The keyword may stand anywhere in the
  // text, and case counts.
  return keyword && text.find(TextData::GetCSharpText(keyword->fontKey)) != text.npos ? keyword : nullptr;
}

}  // namespace game
