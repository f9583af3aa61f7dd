/*
 * Loads the offer buttons into a static table by ID and answers lookups from it.
 * LoadButtonsComplete merges the rows and then marks the load through mLoaded, and the three
 * getters go through Loaded.
 */
#include "features/events/offers/PreferenTialData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void PreferenTialData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"bonus_reward_btn", {this, &PreferenTialData::LoadButtonsComplete}, Versions::Channel}});
}

void PreferenTialData::Clear() {
  PATCHABLE(this);
  ClearWith(BtndataDic);
}

void PreferenTialData::LoadButtonsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Merge(BtndataDic, "bonus_reward_btns/bonus_reward_btn", &PreferenTialDataConfig::ID,
             Repeated::kIgnored)
      .Mark(mLoaded);
}

void PreferenTialData::GetPreferenTialBtnData(int ID, int& FunId, Nullable<std::string>& OpenPanelName) {
  PATCHABLE(ID, FunId, OpenPanelName);
  const PreferenTialDataConfig* button = Loaded(BtndataDic).Find(ID);
  // Both outputs are written even when the ID is unknown, so nothing of the caller's former values
  // remains; the panel name is then "".
  FunId = FieldOr(button, &PreferenTialDataConfig::FunID);
  OpenPanelName = FieldOr(button, &PreferenTialDataConfig::OpenPanelName, "");
}

int PreferenTialData::GetPreferenTialBtnCount() {
  PATCHABLE();
  return int(Loaded(BtndataDic).size());
}

PreferenTialDataConfig* PreferenTialData::GetBtnDataId(int Id) {
  PATCHABLE(Id);
  return Loaded(BtndataDic).Find(Id);
}

}  // namespace game
