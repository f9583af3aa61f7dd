// Gameplay limits, and what panels share.
#include "app/GameTools.h"
#include "app/GlobalData.h"
#include "app/PlayerPrefsManager.h"
#include "config/GameData.h"
#include "engine/render/Material.h"
#include "ui/UIPanelData.h"

namespace game {

// The stored quality is matched exactly, capitals included. An empty or unknown text falls through
// to the low limit.
int GlobalData::GetBuffEffectMax() {
  std::string quality = PlayerPrefsManager::Instance->GameOptions_Quality();
  return quality == "High" ? HighBuffEffectMax : quality == "Mid" ? MidBuffEffectMax : LowBuffEffectMax;
}

int64_t GlobalData::NewYearBossEffect() {
  return GameTools::LongParse(GameData::GetGameData("NewYearBOSSRangeNPC"));
}

// Parsed as an int and only then widened, so unlike NewYearBossEffect() it can't carry a value
// beyond 32 bits.
int64_t GlobalData::NewYearBossRadius() {
  return GameTools::IntParse(GameData::GetGameData("NewYearBOSSRange"));
}

std::string GlobalData::GetUIAssociated(const std::string& uiName) {
  // Uses find() rather than [], so asking about a panel adds no entry. A missing name and a stored
  // empty text look the same to the caller.
  auto found = sKept.mUIAssociated.find(uiName);
  return found == sKept.mUIAssociated.end() ? "" : found->second;
}

void GlobalData::SetUIAssociated(const std::string& uiName, const std::string& data) {
  sKept.mUIAssociated[uiName] = data;
}

// The id is cut to 16 bits before the lookup, so 65537 asks for panel 1. An id without a panel
// name stores nothing.
void GlobalData::SetUIAssociated(int uiID, const std::string& data) {
  std::string name = UIPanelData::GetUIPanelName(uint16_t(uiID));
  if (!name.empty()) SetUIAssociated(name, data);
}

std::string GlobalData::GetItemGetMethodOpenPanel() {
  return ItemGetMethodOpenPanel;
}

void GlobalData::SetItemGetMethodOpenPanel(const std::string& panel) {
  ItemGetMethodOpenPanel = panel;
}

// Made on the first call and held by the static for the rest of the run; later calls hand out the
// same material.
Ref<Material> GlobalData::GetGrayMat() {
  static const Own<Material> gray = Make<Material>("UISprites/DefaultGray");
  return gray;
}

Ref<Material> GlobalData::GetActMat() {
  static const Own<Material> unact = Make<Material>("UISprites/UIUnActive");
  return unact;
}

}  // namespace game
