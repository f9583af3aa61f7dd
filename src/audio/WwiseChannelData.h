#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

// The event that one kind of sender plays for one kind of action.
class WwiseChannel : public Object {
 public:
  WwiseChannel() = default;
  WwiseChannel(uint8_t id, std::string soundbank, std::string type, std::string eventName);

  uint8_t COLUMN(ID);
  std::string COLUMN(Soundbank);  // the sender: "Player", "Partner", "NPC" or "Boss"
  std::string COLUMN(type);
  std::string COLUMN(EventName);
};

class WwiseChannelData : public IConfigData {
 public:
  IN_TIER(WwiseChannelData, Extend, 62);

  static inline RowGroups<std::string, WwiseChannel> mWwiseChannelDic;

  void Init() override;
  void Clear() override;
  static void LoadGMDataComplete(const Own<Object>& o, const Value& obj);

  static std::string GetExternalChannelEventName(const std::string& senderType,
                                                 const std::string& actionType);
};

}  // namespace game
