#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The buttons of the login screen that bind an account. An object of this class is the table, or one of its
// rows.
class LoginBindData : public IConfigData {
 public:
  IN_TIER(LoginBindData, Base, 20);

  static inline RowMap<int, LoginBindData> LoginBindDataDic;

  int mId = Column("ID");
  Nullable<std::string> mIconPath = Column("IconPath");
  Nullable<std::string> mButtonName = Column("buttonName");

  void Init() override;
  void Clear() override;
  static void LoadDataComplete(const Own<Object>& o, const Value& obj);
};

}  // namespace game
