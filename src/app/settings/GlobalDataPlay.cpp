// Gameplay limits, and what panels share.
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/ParseNumber.h"
#include "config/game/GameData.h"
#include "engine/render/materials/Material.h"
#include "ui/panels/UIPanelData.h"

namespace game {

Own<Material> GlobalData::gray, GlobalData::unact;

// An absent text removes the entry, so that GetUIAssociated gives nullopt afterwards; any other
// text replaces what was there.
static void Associate(TextMap& associated, const std::string& panel, const std::string& data) {
  if (IsAbsent(data)) {
    associated.erase(panel);
  } else {
    associated[panel] = data;
  }
}

int GlobalData::GetBuffEffectMax() {
  PATCHABLE();
  std::string quality = PlayerPrefsManager::Instance->GameOptions_Quality();
  // Any quality other than "High" or "Mid" gets the low limit, an unknown text included.
  return quality == "High" ? HighBuffEffectMax : quality == "Mid" ? MidBuffEffectMax : LowBuffEffectMax;
}

int64_t GlobalData::NewYearBossEffect() {
  PATCHABLE();
  return ParseNumber<int64_t>(GameData::GetGameData("NewYearBOSSRangeNPC"));
}

int64_t GlobalData::NewYearBossRadius() {
  PATCHABLE();
  // Read as an int and only then widened, unlike the effect's id above, which may need all 64
  // bits.
  return ParseNumber<int>(GameData::GetGameData("NewYearBOSSRange"));
}

std::optional<std::string> GlobalData::GetUIAssociated(const std::string& uiName) {
  PATCHABLE(uiName);
  auto found = mUIAssociated.find(uiName);
  if (found == mUIAssociated.end()) return std::nullopt;
  return found->second;
}

void GlobalData::SetUIAssociated(const std::string& uiName, const std::string& data) {
  PATCHABLE(uiName, data);
  Associate(mUIAssociated, uiName, data);
}

void GlobalData::SetUIAssociated(int uiID, const std::string& data) {
  PATCHABLE(uiID, data);
  // Without this check the cast below would wrap: 65537 would become 1 and reach the entry of
  // another panel.
  if (uiID != uint16_t(uiID)) return;  // no panel has such an id
  // Entries are kept by name only, so the id is translated first and both overloads reach the same
  // entry. An id without a name is ignored.
  if (auto name = UIPanelData::GetUIPanelName(uint16_t(uiID))) Associate(mUIAssociated, *name, data);
}

std::optional<std::string> GlobalData::GetItemGetMethodOpenPanel() {
  PATCHABLE();
  return ItemGetMethodOpenPanel;
}

void GlobalData::SetItemGetMethodOpenPanel(const std::string& panel) {
  PATCHABLE(panel);
  ItemGetMethodOpenPanel = panel;
}

Ref<Material> GlobalData::GetGrayMat() {
  PATCHABLE();
  // Made once and owned here, while callers get a reference that doesn't own it. All of them share
  // this one material, so a colour changed by one shows wherever it is used.
  if (!gray) {
    gray = Make<Material>("UISprites/DefaultGray");
    gray->SetMainColor({0.5f, 0.55f, 0.75f, 1});  // the display runs no shaders: this dulls the buttons' gold
  }
  return gray;
}

Ref<Material> GlobalData::GetActMat() {
  PATCHABLE();
  // Follows the same pattern as the gray one, with a neutral tint.
  if (!unact) {
    unact = Make<Material>("UISprites/UIUnActive");
    unact->SetMainColor({0.6f, 0.6f, 0.6f, 1});
  }
  return unact;
}

}  // namespace game
