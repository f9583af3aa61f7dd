/*
 * Loads the limits of the chat channels into one map by ID and hands them out as a list or singly.
 * Both getters reach the map through Loaded, and the loader marks mLoaded once the rows are
 * merged; a new getter should take the same way.
 */
#include "features/social/chat/tables/ChatLimitData.h"

namespace game {

void ChatLimitData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"chatlimitparam", {this, &ChatLimitData::LoadDataComplete}, Versions::Channel}});
}

void ChatLimitData::Clear() {
  PATCHABLE(this);
  ClearWith(mDic);
}

void ChatLimitData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mDic, "chatlimitparams/chatlimitparam", &ChatLimitDataItem::ID).Mark(mLoaded);
}

std::vector<ChatLimitDataItem*> ChatLimitData::GetChatLimitList() {
  PATCHABLE();
  return Loaded(mDic).List();
}

ChatLimitDataItem* ChatLimitData::GetChatLimitItem(const std::string& id) {
  PATCHABLE(id);
  return Loaded(mDic).Find(id);
}

}  // namespace game
