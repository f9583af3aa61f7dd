#include "config/texts/TalkContentData.h"

#include "config/texts/TextData.h"
#include "engine/core/math/Random.h"

namespace game {

std::string TalkContentData::GetText() const {
  PATCHABLE(this);
  return TextData::GetText(RandomLine());
}

std::string TalkContentData::GetTextByLua() const {
  PATCHABLE(this);
  return TextData::GetTextByLua(RandomLine());
}

const std::string& TalkContentData::RandomLine() const {
  PATCHABLE(this);
  static const std::string kNone;
  if (TalkContentItemDataList.empty()) return kNone;
  int line = Random::Range(0, int(TalkContentItemDataList.size()));
  return TalkContentItemDataList.nth(line)->second->Content;
}

}  // namespace game
