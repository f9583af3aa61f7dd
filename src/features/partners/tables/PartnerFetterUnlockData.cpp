/*
 * Loads the steps that open fetter positions and answers questions about them. One table is split
 * by row type into level steps, capital steps and a single maximum. Both lists are numbered by
 * arrival, and the getters reach them through Loaded, which new getters should use too.
 */
#include "features/partners/tables/PartnerFetterUnlockData.h"

namespace game {

void PartnerFetterUnlockData::Init() {
  PATCHABLE(this);
  LoadConfig("fetter_unlock_condition",
             {this, &PartnerFetterUnlockData::LoadPartnerFetterUnlockDataComplete});
}

void PartnerFetterUnlockData::Clear() {
  PATCHABLE(this);
  ClearWith(LeveUnlock, CapitalUnlock);
}

void PartnerFetterUnlockData::LoadPartnerFetterUnlockDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Emptying comes first because the keys are counted from the size: with 3 old steps left over,
  // the first new one would become 4.
  ConfigFile(o)
      .Empty(LeveUnlock, CapitalUnlock)
      .Each<FetterUnlock>("Object/Property",
                          [](const Own<FetterUnlock>& row) {
                            // The maximum is a bare number, so its row isn't stored.
                            if (row->Type == FetterUnlock::kMaximum) MaxValue = Column("MaxValue");
                            // The key is the place among rows of this type, not the Index column.
                            // Reordering rows in the table renumbers the steps.
                            if (row->Type == FetterUnlock::kByLevel)
                              LeveUnlock.Store(int(LeveUnlock.size()) + 1, row);
                            if (row->Type == FetterUnlock::kByCapital)
                              CapitalUnlock.Store(int(CapitalUnlock.size()) + 1, row);
                          })
      .Mark(mLoaded);
}

int PartnerFetterUnlockData::GetMaxValue() {
  PATCHABLE();
  return Loaded(MaxValue);
}

int PartnerFetterUnlockData::GetUnLockCount() {
  PATCHABLE();
  return int(Loaded(LeveUnlock).size());
}

int PartnerFetterUnlockData::GetCapitalUnlockCount() {
  PATCHABLE();
  return int(Loaded(CapitalUnlock).size());
}

int PartnerFetterUnlockData::GetUnLockLevel(int index) {
  PATCHABLE(index);
  return Loaded(LeveUnlock).Get(index, &FetterUnlock::Level);
}

void PartnerFetterUnlockData::GetCapital(int index, int& type, int& value) {
  PATCHABLE(index, type, value);
  // Without such a step both outputs keep the values that the caller gave them.
  if (const FetterUnlock* step = Loaded(CapitalUnlock).Find(index))
    type = step->CapitalType, value = step->CapitalValue;
}

// The index is used as it stands and nothing is added: for the step after 2, pass 3.
FetterUnlock* PartnerFetterUnlockData::GetNextCapitalUnLockMaterial(int index) {
  PATCHABLE(index);
  return Loaded(CapitalUnlock).Find(index);
}

FetterUnlock* PartnerFetterUnlockData::GetNextLvUnLock(int index) {
  PATCHABLE(index);
  return Loaded(LeveUnlock).Find(index);
}

}  // namespace game
