#include "platform/login/LoginBindData.h"

namespace game {

void LoginBindData::Init() {
  PATCHABLE(this);
  LoadConfig("login_bind", LoadDataComplete);
}

void LoginBindData::Clear() {
  PATCHABLE(this);
  ClearWith(LoginBindDataDic);
}

void LoginBindData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(LoginBindDataDic, "login_bind/login_bind", &LoginBindData::mId,
                      Repeated::Logged("login_bind repeat:"));
}

}  // namespace game
