/*
 * Loads the global table of texts by key and turns it into typed settings. Init asks for the
 * tables; when the global one arrives, LoadGameDataComplete fills the tuning members and the
 * fields of GlobalData in one go. The shuriken positions and the NPC ids are parsed only when
 * first asked for, so the table has to be there by then.
 */
#include "config/game/GameData.h"

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "app/tools/ParseNumber.h"
#include "engine/core/Absent.h"

namespace game {

namespace {

// Gives a reference to the table's text or to `otherwise` itself, so a temporary passed in lasts
// only to the end of the caller's expression.
const std::string& ValueOr(const std::string& key, const std::string& otherwise) {
  const std::string& value = GameData::GetGameData(key);
  return value.empty() ? otherwise : value;
}

// Leaves a setting alone when the table has no number for it.
template <class T>
void SetNumber(T& setting, const std::string& key, const std::string& otherwise) {
  const std::string& value = ValueOr(key, otherwise);
  if (std::optional<int> number = ReadNumber<int>(value)) {
    setting = T(*number);
  } else {
    LogManager::LogError("global table: ", key, " is '", value, "', no whole number");
  }
}

}  // namespace

void GameData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {GlobalData::mGlobalXML ? "global" : "globaltest", {this, &GameData::LoadGameDataComplete}},
      {"scene", LoadSceneComplete},
      {"scene_battle", LoadSceneBattleComplete},
      {"partner_scene", LoadScenePartnerSceneComplete},
  });
}

void GameData::Clear() {
  PATCHABLE(this);
  ClearWith(mGameDataDic, mModifyNames, mSceneInfoDic);
}

const std::string& GameData::GetGameData(const std::string& key) {
  PATCHABLE(key);
  // The reference leads into the table, so it must not be held across a reload or Clear.
  auto found = mGameDataDic.find(key);
  return found == mGameDataDic.end() ? kAbsentText : found->second;
}

void GameData::LoadGameDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!ConfigFile(o).Reload(mGameDataDic, "GameConfigs/GameConfigs/GameConfig", "Id", "Val")) return;

#define TUNING_VALUE(type, name, key, initial, absent) m##name = ParseNumber<type>(ValueOr(key, absent));
#include "config/game/GameData.def"

  GlobalData::ChatBtnLimLevel = ParseNumber<int>(ValueOr("ChatBtnLimLevel", "11"));
  GlobalData::ContinuousSignAward = GetGameData("ContinuousSignAward");
  SetNumber(GlobalData::LowFps, "LowFps", "20");
  SetNumber(GlobalData::FrequencyFps, "FrequencyFps", "10");
  SetNumber(GlobalData::LowFpsCount, "LowFpsCount", "10");
  SetNumber(GlobalData::AfterFrequencyFps, "AfterFrequencyFps", "500");
  GlobalData::SPDayAward = GetGameData("SPDayAward");
  SetNumber(GlobalData::MaxSP, "MaxSP", "");

  for (int job = 1; job <= 5; ++job)
    mCreateRolePR.emplace(job, GetGameData(GameTools::StringBuilder({"CreateRolePR_", job})));
}

#define TUNING_VALUE(type, name, key, initial, absent) \
  type GameData::name() {                              \
    PATCHABLE();                                       \
    return m##name;                                    \
  }
#include "config/game/GameData.def"

std::optional<std::string> GameData::GetCreateRolePR(int job) {
  PATCHABLE(job);
  auto found = mCreateRolePR.find(job);
  // The zeros answer for a job without an entry, such as 6, and not for one whose row was absent
  // at loading.
  return found == mCreateRolePR.end() ? "0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0" : found->second;
}

const std::vector<Vector2>& GameData::GetPositions() {
  PATCHABLE();
  if (!ShurikenPosition.IsThere()) {
    ShurikenPosition.clear();
    auto numbers = ReadDelimited<std::vector<float>>(GetGameData("ShurikenPracticeLocation"), ",");
    // Takes whole pairs only: 1,2,3 gives (1, 2) and drops the 3. The test adds to i because
    // size() - 1 would wrap round on an empty list.
    for (size_t i = 0; i + 1 < numbers.size(); i += 2)
      ShurikenPosition.emplace_back(numbers[i], numbers[i + 1]);
  }
  return ShurikenPosition;
}

bool GameData::HasModifyNameByID(int64_t npcID) {
  PATCHABLE(npcID);
  // Clear empties this map, so the next question parses the list anew. While the list has no ids,
  // every call parses it again.
  if (mModifyNames.empty())
    for (int64_t id : ReadDelimited<std::vector<int64_t>>(GetGameData("MirrorNpcName"), ","))
      mModifyNames[id] = 1;
  return mModifyNames.contains(npcID);
}

}  // namespace game
