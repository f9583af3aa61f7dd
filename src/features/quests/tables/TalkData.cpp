/*
 * Loads the talk table into groups of lines that share an ID and hands out a whole group at a
 * time. It also builds the parameter object for the talk panel.
 */
#include "features/quests/tables/TalkData.h"

namespace game {

TalkDialogPanelData::TalkDialogPanelData(int type, int talkId, int64_t npcId, const Value& conf,
                                         const Value& data)
    : type(type), talkId(talkId), npcId(npcId), conf(conf), data(data) {
  PATCHABLE_CONSTRUCTOR(this, type, talkId, npcId, conf, data);
}

void TalkData::Init() {
  PATCHABLE(this);
  LoadConfig("talk", {this, &TalkData::LoadTalkDataComplete});
}

void TalkData::Clear() {
  PATCHABLE(this);
  ClearWith(mTalkDataDic);
}

void TalkData::LoadTalkDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mTalkDataDic, "talks/talk", "ID");
}

// The result points at the stored group, not at a copy; it is null for an id without lines.
const std::vector<Own<TalkDataItem>>* TalkData::GetTalkItemList(const std::string& talkID) {
  PATCHABLE(talkID);
  return Lookup(mTalkDataDic, talkID);
}

}  // namespace game
