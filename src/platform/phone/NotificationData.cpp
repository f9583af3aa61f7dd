#include "platform/phone/NotificationData.h"

namespace game {

void NotificationData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"notification_data", LoadNotificationDataComplete, Versions::Language}});
}

void NotificationData::Clear() {
  PATCHABLE(this);
  ClearWith(mNotificationDatas);
}

void NotificationData::LoadNotificationDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mNotificationDatas, "notification_datas/notification_data",
                       &NotificationInfoData::mNotificationId,
                       Repeated::Logged("notification_data.xml has same key:"));
}

NotificationInfoData* NotificationData::GetNotificationInfoData(int id) {
  PATCHABLE(id);
  return mNotificationDatas.Find(id);
}

const RowMap<int, NotificationInfoData>& NotificationData::GetNotificationInfo() {
  PATCHABLE();
  return mNotificationDatas;
}

}  // namespace game
