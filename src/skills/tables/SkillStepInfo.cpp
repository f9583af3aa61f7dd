/*
 * Turns the texts in a row of skill steps into lists and small structs on demand. ListOf fills the
 * two public lists from their texts, and StopsAtHit and BuffLayerEffectOf read them through the
 * getters. Sounds and buff-layer effects are kept in ParsedText members, each given its text and a
 * parser.
 */
#include "skills/tables/SkillStepInfo.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/ParseNumber.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

// A list that was made of no text still takes one that a script gives later.
template <class T, class Parse>
const std::vector<T>& ListOf(std::string& text, Nullable<std::vector<T>>& list, Parse parse) {
  // The text is emptied as it is parsed, so it is parsed once and later readers of that field find
  // it blank.
  if (list.empty() && !text.empty()) list = parse(std::exchange(text, {}));
  if (!list.IsThere()) list.clear();
  return list;
}

}  // namespace

const std::vector<int>& SkillStepInfo::GetActionPointHurtIndexList() {
  PATCHABLE(this);
  return ListOf(mActionPointHurtIndexStr, mActionPointHurtIndexList,
                [](const std::string& text) { return ParseNumbers<int>(text); });
}

const std::vector<std::string>& SkillStepInfo::GetBuffLayerEffectList() {
  PATCHABLE(this);
  return ListOf(mBuffLayerEffectStr, mBuffLayerEffectList,
                [](const std::string& text) { return ReadDelimited<std::vector<std::string>>(text, ";"); });
}

bool SkillStepInfo::StopsAtHit(int hurtIndex) {
  if (hurtIndex < 0) return true;
  const std::vector<int>& hits = GetActionPointHurtIndexList();
  return hits.empty() || Contains(hits, hurtIndex);
}

const std::vector<ISkillStepSound>& SkillStepInfo::Sounds() const {
  return mSounds.Of(mSkillSound, [](std::string_view text) {
    std::vector<ISkillStepSound> sounds;
    // Without a comma the text is a bare sound id with no time, so it gives no timed sounds.
    if (text.find(',') == text.npos) return sounds;
    for (std::string_view entry : Split(text, ';')) {
      std::vector<std::string_view> parts = Split(entry, ',');
      const float time = ParseNumber<float>(parts[0]);
      sounds.push_back({time, parts.size() > 1 ? ParseNumber<int>(parts[1]) : 0});
    }
    return sounds;
  });
}

std::optional<BuffLayerEffect> SkillStepInfo::BuffLayerEffectOf(int slot) {
  const std::vector<std::string>& entries = GetBuffLayerEffectList();
  // As a size_t, a negative slot becomes huge and is turned away here too.
  if (size_t(slot) >= std::min(entries.size(), mLayerEffects.size())) return std::nullopt;
  return mLayerEffects[slot].Of(entries[slot], [](std::string_view text) -> std::optional<BuffLayerEffect> {
    // "101_3,2001" becomes {{101, 3}, {2001}}: effect 2001 at 3 layers of buff 101.
    auto parts = ReadDelimited<std::vector<std::vector<int>>>(text, ",_");
    if (parts.size() < 2 || parts[0].size() < 2 || parts[1].empty()) return std::nullopt;
    return BuffLayerEffect{parts[0][0], parts[0][1], parts[1][0]};
  });
}

}  // namespace game
