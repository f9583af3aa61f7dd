#pragma once

#include "config/IConfigData.h"
#include "config/texts/FuncMessageRows.h"

namespace game {

// Messages whose functions the scripts call.
class FuncMessageData : public IConfigData {
 public:
  IN_TIER(FuncMessageData, Base, 18);

  static inline RowMap<std::string, FuncMessageID> mFuncMessageItemConfigDic;

  void Init() override;
  void Clear() override;
  void LoadConfigAstrolabeComplete(const Own<Object>& o, const Value& obj);

  // A message's calls and how its text is found; null and 0 when there is no such message.
  static const std::vector<Own<FuncMessageItem>>* GetFuncItems(const std::string& id, uint8_t& type);
};

}  // namespace game
