/*
 * Combines records of the player's role with config tables, to tell which star chests are taken,
 * which copies are passed and how an item looks. The list functions append to the caller's vectors
 * and read record columns by position, so the numbers there must match the record's layout. The
 * rest turns codes into stars and grades, or sends the request for a chest.
 */
#include "features/dungeons/chapters/CopyDataProvider.h"

#include "features/dungeons/chapters/MainChapterData.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/items/ItemData.h"
#include "features/partners/PartnerData.h"
#include "session/commands/GameCommand.h"
#include "session/role/RoleRecord.h"

namespace game {

void CopyDataProvider::GetChestAwardStatus(std::vector<Own<ChestItem>>& chestData,
                                           const std::string& recordName) {
  PATCHABLE(chestData, recordName);
  // Each chapter gets an entry with no chest taken first, because the record may have no row for
  // it.
  for (const Own<ChapterItem>& chapter : MainChapterData::GetChapterList())
    chestData.emplace_back(Make<ChestItem>())->copyId = chapter->Id;

  RoleRecord record(recordName);
  for (int row = 0; row < record.Rows(); ++row) {
    auto taken = Make<ChestItem>();
    taken->copyId = record.Int64(row, 0);
    taken->chest1 = record.Byte(row, 1);
    taken->chest2 = record.Byte(row, 2);
    taken->chest3 = record.Byte(row, 3);
    // A row replaces the entry of its chapter; one for a chapter outside the list is dropped.
    for (Own<ChestItem>& entry : chestData)
      if (entry->copyId == taken->copyId) entry = taken;
  }
}

void CopyDataProvider::GetCopyDataList(std::vector<Own<SeverCopyItem>>& copyNor,
                                       std::vector<Own<SeverCopyItem>>& copyHard) {
  PATCHABLE(copyNor, copyHard);
  RoleRecord record(Copy_Table_Pass);
  for (int row = 0; row < record.Rows(); ++row) {
    auto pass = Make<SeverCopyItem>();
    pass->copyId = record.Int64(row, 0);
    pass->bestTime = record.Int64(row, 1);
    pass->copyStar = record.Byte(row, 2);
    // Code 0 doesn't count as a pass.
    if (pass->copyStar == 0) continue;
    if (ChapterData::IsDifficult(pass->copyId)) {
      copyHard.push_back(pass);
    } else if (MainChapterData::GetChapterByID(ChapterOfLevel(pass->copyId))) {
      copyNor.push_back(pass);
    }
  }
}

int CopyDataProvider::ComputeStarNum(int stars) {
  PATCHABLE(stars);
  // Scripts may replace this function; the rule itself is in StarsIn.
  return StarsIn(stars);
}

int CopyDataProvider::StarsIn(int code) {
  // The others count only with the first condition, the pass itself.
  switch (code) {
    case 100:
      return 1;
    case 101:
    case 110:
      return 2;
    case 111:
      return 3;
    // Without the hundreds digit nothing counts: 11 gives 0, though 110 gives 2.
    default:
      return 0;
  }
}

void CopyDataProvider::GetConfigItem(int64_t configId, int& quality, Nullable<std::string>& icon) {
  PATCHABLE(configId, quality, icon);
  // The first table that knows the id decides. With an id that none knows, both outputs are still
  // overwritten, by the initial values of `look`.
  Look look;
  if (const auto* item = ItemData::GetItem(configId)) {
    look = {item->ColorLevel, item->Photo};
  } else if (const auto* equipment = ItemData::GetEquip(configId)) {
    look = {equipment->ColorLevel, equipment->Photo};
  } else if (const auto* partner = PartnerData::GetPartner(configId)) {
    look = {partner->quality, partner->icon};
  }
  quality = look.quality;
  icon = look.icon;
}

CopyDataProvider::Look CopyDataProvider::LookOf(int64_t configId) {
  Look look;
  // Going through the patchable function makes a script's replacement count here too.
  GetConfigItem(configId, look.quality, look.icon);
  return look;
}

std::string CopyDataProvider::quality_level_to_s(int level) {
  PATCHABLE(level);
  static constexpr std::array kGrades{"D", "C", "B", "A", "S", "SS"};
  // Levels count from 1: 1 gives "D" and 6 gives "SS". Those outside, such as 0 or 7, fall back to
  // "D" instead of reading past the array.
  return kGrades[level >= 1 && level <= int(kGrades.size()) ? level - 1 : 0];
}

void CopyDataProvider::SendRecvStarReward(int64_t kind, int starLv) {
  PATCHABLE(kind, starLv);
  constexpr int kTakeChest = 3;
  // This only sends the request; no chest is marked as taken here.
  GameCommand::SendCustom(MSG_CLIENT_CUSTOMMSG_CHAPTER, kTakeChest, kind, starLv);
}

}  // namespace game
