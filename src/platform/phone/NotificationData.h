#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "engine/core/Nullable.h"

namespace game {

class NotificationInfoData : public Object {
 public:
  static constexpr int kEveryDay = -1;

  int mNotificationId = Column("ID");
  Nullable<std::string> mTitle = Column("Title");  // keys of texts, these three
  Nullable<std::string> mSubTitle = Column("SubTitle");
  Nullable<std::string> mContent = Column("Content");
  int mWeek = Column("Week");  // 0 is Sunday
  Nullable<std::string> mTime = Column("Time");
  // For notifications that are made by hand.
  Nullable<std::string> mIdentifier;
  int mSecond = 0;
};

// The timed events of which the phone reminds the player.
class NotificationData : public IConfigData {
 public:
  IN_TIER(NotificationData, Base, 5);

  static inline RowMap<int, NotificationInfoData> mNotificationDatas;

  void Init() override;
  void Clear() override;
  static void LoadNotificationDataComplete(const Own<Object>& o, const Value& obj);

  static NotificationInfoData* GetNotificationInfoData(int id);
  static const RowMap<int, NotificationInfoData>& GetNotificationInfo();
};

}  // namespace game
