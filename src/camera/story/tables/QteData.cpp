/*
 * Loads the quick-time steps and events from two files and looks rows up in them. Init hands "qte"
 * and then "qte_event" to their readers, which refill the static tables. Only the second reader
 * sets mLoaded, as it needs the object whose flag that is.
 */
#include "camera/story/tables/QteData.h"

namespace game {

void QteData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"qte", LoadQteComplete}, {"qte_event", {this, &QteData::LoadQteEventComplete}}});
}

void QteData::Clear() {
  PATCHABLE(this);
  ClearWith(mQteStepDic, mQteEventDic);
}

void QteData::LoadQteComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mQteStepDic, "qtes/qte", &QteStepInfo::QteID);
}

void QteData::LoadQteEventComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Reload(mQteEventDic, "qte_events/qte_event", &QteEventInfo::QteEventID,
              Repeated::Logged("qte_event.xml Repeat ID:"))
      .Mark(mLoaded);
}

QteEventInfo* QteData::GetQteEventByID(int eventID) {
  PATCHABLE(eventID);
  return Loaded(mQteEventDic).Find(eventID);
}

QteStepInfo* QteData::GetQteStepInfo(int64_t QteID, int Step) {
  PATCHABLE(QteID, Step);
  const auto* steps = Lookup(Loaded(mQteStepDic), QteID);
  // A QteID without steps and a Step missing from its group both give null.
  return steps ? FirstWhere(*steps, &QteStepInfo::Step, Step) : nullptr;
}

QteStepInfo* QteData::GetNpcTriggerQteStepInfo(int64_t npcID) {
  PATCHABLE(npcID);
  // Compares just the front step of each group, so this scan grows with the number of groups. A
  // first step without the attribute has TriggerNpcID 0.
  for (const auto& [id, steps] : Loaded(mQteStepDic))
    if (!steps.empty() && steps.front()->TriggerNpcID == npcID) return steps.front().Get();
  return nullptr;
}

}  // namespace game
