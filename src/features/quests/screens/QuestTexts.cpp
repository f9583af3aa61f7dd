/*
 * Builds the quest lines from text keys and live data. FilledQuestText puts values into a pattern
 * by position, and BountyLine relies on it for both its forms, with and without a target.
 */
#include "features/quests/screens/QuestTexts.h"

#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "features/quests/QuestDataItem.h"
#include "features/quests/bounty/HiredKillerDataInfo.h"
#include "features/quests/executor/QuestScenes.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

std::string FilledQuestText(const std::string& key, const ValueList& values) {
  return FillPattern(TextData::GetQuestText(key), values);
}

std::string ProgressText(const SubQuestDataItem& step) {
  return fmt::format("({}/{})", step.subTaskProgress, step.subTaskTotalPro);
}

std::string JoinedQuestTexts(const std::string& keys, size_t first) {
  const auto pieces = ReadDelimited<std::vector<std::string>>(keys, ",");
  std::string text;
  // The pieces are joined with nothing between them: "A,B,C" from 1 gives the texts of B and C. A
  // `first` past the end gives an empty text.
  for (size_t i = first; i < pieces.size(); ++i) text += TextData::GetQuestText(pieces[i]);
  return text;
}

bool HasBountyTarget(const HiredKillerDataInfo* target) {
  return target && target->TargetRguid >= 1;
}

std::string BountyLine(const std::string& trackKey, const HiredKillerDataInfo* target) {
  constexpr int kHiddenDigits = 1000;
  std::string follow = TextData::GetText("UI_HiredKiller_30"),
              timeLeft = TextData::GetText("UI_HiredKiller_32");
  // Both returns must list the same five values in the same order: name, power, follow, scene,
  // time.
  if (!HasBountyTarget(target)) return FilledQuestText(trackKey, {"", 0, follow, "", timeLeft});
  // Only the thousands are shown: 12345 becomes "12xxx", and 800 just "xxx".
  const int thousands = target->TargetPower / kHiddenDigits;
  std::string scene = TextData::GetText("UI_HiredKiller_31");
  if (target->CanFollow == 1) follow = TextData::GetText("UI_HiredKiller_29");
  if (target->TargetScene > 0) {
    // A scene without a name key keeps its placeholder, while the time is still filled in.
    if (auto name = SceneNameKey(target->TargetScene)) scene = TextData::GetCharacterText(*name);
    int64_t allowed = GameTools::IntParse(GameData::GetGameData("AcceptHiredQuestTime"));
    timeLeft = TimeSyncManager::Instance->CovertLongTimeToHms(allowed - target->AcceptTime);
  }
  return FilledQuestText(
      trackKey, {target->TargetName, (thousands != 0 ? std::to_string(thousands) : "") + "xxx", follow, scene,
                 timeLeft});
}

}  // namespace game
