#pragma once

#include "config/IConfigData.h"

namespace game {

// The rates between currencies. There is no file of them, and the answers are fixed; scripts still ask.
class CapitalExchangeData : public IConfigData {
 public:
  void Init() override;
  void Clear() override;
  void LoaditemDataComplete(const Own<Object>& o, const Value& obj);

  int GetCost(int id, int useId, int count) const;
  int GetExchangeVal(int id) const;
};

}  // namespace game
