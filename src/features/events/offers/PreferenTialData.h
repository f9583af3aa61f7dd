#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/events/offers/PreferenTialDataConfig.h"

namespace game {

// The buttons of the special offers. A channel's file only adds rows.
class PreferenTialData : public IConfigData {
 public:
  ON_DEMAND(PreferenTialData);

  static inline RowMap<int, PreferenTialDataConfig> BtndataDic;

  void Init() override;
  void Clear() override;
  void LoadButtonsComplete(const Own<Object>& o, const Value& obj);

  static void GetPreferenTialBtnData(int ID, int& FunId, Nullable<std::string>& OpenPanelName);
  static int GetPreferenTialBtnCount();
  static PreferenTialDataConfig* GetBtnDataId(int Id);
};

}  // namespace game
