/*
 * Loads the bell table into groups of events by time step and a list of timed notes, then answers
 * what comes next at a given time. The getters compare plain integers, so atTime must count in the
 * same units as the table.
 */
#include "features/events/bell/BellBornEventsData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void BellBornEventsData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"BellBornEvents", {this, &BellBornEventsData::LoadTableComplete}, Versions::Channel}});
  sBellPositionDic.clear();
}

void BellBornEventsData::Clear() {
  PATCHABLE(this);
  ClearWith(sBellEventDic, sBellPosition, sBellPositionDic);
}

void BellBornEventsData::LoadTableComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto addPosition = [](const Own<BellBornPosition>& row) {
    // A time already in the map is not pushed again, which keeps the list free of repeated times.
    if (!sBellPositionDic.contains(row->time)) sBellPosition.push_back(row);
    sBellPositionDic.Store(row->time, row, Repeated::kUpdates);
  };
  ConfigFile(o)
      .Merge(sBellEventDic, "BellBornEvents/BellBornEvent", &BellBornEventItem::timeStep)
      .Each<BellBornPosition>("BellBornEvents/BellBornPosition/Position", addPosition)
      .Mark(mLoaded);
}

const std::vector<Own<BellBornEventItem>>* BellBornEventsData::GetBellEvents(int atTime) {
  PATCHABLE(atTime);
  std::optional<uint16_t> next;
  for (const auto& [step, events] : Loaded(sBellEventDic))
    if (step > atTime && (!next || step < *next)) next = step;
  return next ? &sBellEventDic.at(*next) : nullptr;
}

void BellBornEventsData::GetBellEvent(int atTime, Own<BellBornPosition>& currBellItem,
                                      Own<BellBornPosition>& nextBellItem) {
  PATCHABLE(atTime, currBellItem, nextBellItem);
  const auto& notes = Loaded(sBellPosition);
  currBellItem = nextBellItem = nullptr;
  if (notes.empty()) return;
  // A lone note is current even before its time. From the last note's time on, there is no next
  // one.
  if (notes.size() == 1 || (atTime >= notes.back()->time && atTime >= notes[0]->time)) {
    currBellItem = notes.back();
    return;
  }
  // With notes at 10, 20 and 30, time 25 gives 20 and 30, and time 5 gives 10 and 20. The index
  // cannot run past the end, because the last note is later than atTime whenever the loop runs.
  size_t next = 1;
  while (atTime >= notes[0]->time && notes[next]->time < atTime) ++next;
  currBellItem = notes[next - 1];
  nextBellItem = notes[next];
}

}  // namespace game
