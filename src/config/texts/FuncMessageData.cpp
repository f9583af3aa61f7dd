#include "config/texts/FuncMessageData.h"

namespace game {

void FuncMessageData::Init() {
  PATCHABLE(this);
  LoadConfig("func_message", {this, &FuncMessageData::LoadConfigAstrolabeComplete});
}

void FuncMessageData::Clear() {
  PATCHABLE(this);
  ClearWith(mFuncMessageItemConfigDic);
}

void FuncMessageData::LoadConfigAstrolabeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mFuncMessageItemConfigDic, "FuncMessages/FuncMessage", "id");
}

const std::vector<Own<FuncMessageItem>>* FuncMessageData::GetFuncItems(const std::string& id, uint8_t& type) {
  PATCHABLE(id, type);
  FuncMessageID* message = mFuncMessageItemConfigDic.Find(id);
  type = message ? message->findTextType : 0;
  return message ? message->FuncItems.OrNull() : nullptr;
}

}  // namespace game
