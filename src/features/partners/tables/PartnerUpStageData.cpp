/*
 * Folds the rows of a file, one for a partner and stage, into one object per partner, and looks up
 * equipment the same way, partner first.
 */
#include "features/partners/tables/PartnerUpStageData.h"

#include "config/binary/TbXmlNode.h"

namespace game {

void PartnerUpStageData::Init() {
  PATCHABLE(this);
  LoadConfig("partnerupstage", LoadPartnerUpStageComplete);
}

void PartnerUpStageData::Clear() {
  PATCHABLE(this);
  ClearWith(mPartnerUpStageDic);
}

void PartnerUpStageData::LoadPartnerUpStageComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Emptied before reading, because try_emplace below would otherwise keep the stages of an
  // earlier read.
  ConfigFile(o).Empty(mPartnerUpStageDic).Each("partnerupstages/partnerupstage", [](const TbXmlNode&) {
    const int64_t partner = Column("PartnerId");
    const int stage = Column("Stage");
    const std::vector<int64_t> items = NumberedColumns("Equip", 6);
    // The partner's first row creates the entry and later ones join it. Of two rows for the same
    // stage, the first stays.
    mPartnerUpStageDic.FindOrAdd(partner).UpStageInfo.try_emplace(stage, items);
  });
}

const std::vector<int64_t>* PartnerUpStageData::GetPartnerStageEquip(int64_t partnerId, int stage) {
  PATCHABLE(partnerId, stage);
  const PartnerUpStage* partner = mPartnerUpStageDic.Find(partnerId);
  return partner ? Lookup(partner->UpStageInfo, stage) : nullptr;
}

}  // namespace game
