/*
 * Compares the role's battle pass level with the one last stored on the device, opens a panel if
 * they differ, and stores the new one. The record is a JSON list of role names and levels in the
 * player settings, with ZhanLingLocalList as its copy in memory. Both Init and the constructor
 * with a flag end in RecordLevel, which needs a role to be present.
 */
#include "features/events/pass/ZhanLingLocal.h"

#include <nlohmann/json.hpp>

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

using Levels = std::vector<Own<ZhanLingLocalItem>>;

Own<ZhanLingLocalItem> NewLevel(std::string name, int level) {
  auto item = Make<ZhanLingLocalItem>();
  item->roleName = std::move(name);
  item->roleZLLevel = level;
  return item;
}

// A damaged record is begun anew; it would stand in the way for good.
Levels ReadLevels(const std::string& stored) {
  Levels levels;
  // Text that isn't JSON, or isn't a list, gives an empty result. A bad entry ends the reading,
  // and the entries before it are kept.
  try {
    for (const auto& entry : nlohmann::json::parse(stored).get<nlohmann::json::array_t>())
      levels.push_back(NewLevel(entry.at("roleName"), entry.at("roleZLLevel")));
  } catch (const nlohmann::json::exception& error) {
    LogManager::LogError("the setting ZhanLingLevel is damaged: ", error.what());
  }
  return levels;
}

// In ASCII, with upper-case digits in its escapes.
std::string WriteLevels(const Levels& levels) {
  auto list = nlohmann::json::array();
  for (const auto& item : levels)
    list.push_back({{"roleName", std::string(item->roleName)}, {"roleZLLevel", item->roleZLLevel}});
  // Bytes that aren't valid UTF-8 are replaced, as dump would otherwise throw on such a name.
  std::string text = list.dump(-1, ' ', true, nlohmann::json::error_handler_t::replace);
  for (size_t at = 0; (at = text.find('\\', at)) != text.npos; at += 2)
    if (text[at + 1] == 'u') std::transform(&text[at + 2], &text[at + 6], &text[at + 2], toupper);
  return text;
}

void RecordLevel() {
  constexpr uint16_t kLevelChangedPanel = 2256;
  const RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  std::string name = role->DataObject()->QueryPropString("Name");
  int level = role->DataObject()->QueryPropInt("ZhanlingLevel");

  Levels& levels = ZhanLingLocal::ZhanLingLocalList;
  std::string stored = PlayerPrefsManager::Instance->ZhanLingLevel();
  bool isKnown = false;
  if (!stored.empty()) {
    levels = ReadLevels(stored);
    for (size_t i = 0; i < levels.size(); ++i) {  // the panel's script may change the list
      if (levels[i]->roleName != name) continue;
      isKnown = true;
      // The new level is in the list before the panel opens, so the panel's script already finds
      // it there. With 4 stored and 5 now, the panel opens; with 5 and 5 it doesn't.
      if (std::exchange(levels[i]->roleZLLevel, level) != level) OpenPanel(kLevelChangedPanel);
    }
  }
  // A role seen for the first time is recorded without opening the panel.
  if (!isKnown) levels.push_back(NewLevel(name, level));
  PlayerPrefsManager::Instance->SetZhanLingLevel(WriteLevels(levels));
}

}  // namespace

void ZhanLingLocal::Init(bool flag) {
  PATCHABLE(flag);
  ZhanLingLocal refresh(flag);
}

ZhanLingLocal::ZhanLingLocal(bool flag) {
  RecordLevel();
  PATCHABLE_CONSTRUCTOR(this, flag);
}

}  // namespace game
