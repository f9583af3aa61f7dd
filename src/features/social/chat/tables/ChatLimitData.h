#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"

namespace game {

class ChatLimitDataItem : public Object {
 public:
  Nullable<std::string> COLUMN(ID);  // the channel's number
  Nullable<std::string> COLUMN(ChannelName);
  float COLUMN(TimeLimit);
  int COLUMN(CountLimit);
  Nullable<std::string> COLUMN(Param1);
  Nullable<std::string> COLUMN(Param2);
  int COLUMN(FreeLimitTimes);
};

// How much may be said in each channel, and how often. The scripts see to it.
class ChatLimitData : public IConfigData {
 public:
  ON_DEMAND(ChatLimitData);

  static inline RowMap<std::string, ChatLimitDataItem> mDic;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  static std::vector<ChatLimitDataItem*> GetChatLimitList();
  static ChatLimitDataItem* GetChatLimitItem(const std::string& id);
};

}  // namespace game
