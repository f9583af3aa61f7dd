/*
 * Fills the shared skill containers from the game's config tables. Init hands LoadConfigs the
 * table names, each with the callback that takes the loaded object. A callback wraps that object
 * in a ConfigFile, names the path of its row elements and refills its own container, mostly keyed
 * by one member of the row. The containers are static, so the callbacks need no instance and what
 * they load is shared. Clear empties the whole set again.
 */
#include "skills/tables/learning/SkillInfoData.h"

#include "app/log/LogManager.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

namespace {

constexpr const char* kRepeatedSkillRow = "skill_info.xml里有重复ID，ID：";

}  // namespace

void SkillInfoData::Init() {
  PATCHABLE(this);
  // A new table needs an entry here, a static callback with its element path, and its container in
  // Clear.
  LoadConfigs({
      {"skill_role_library", LoadSkillRoleLibraryComplete},
      {"skillequip", LoadSkillEquipComplete},
      {"skill_genre", LoadSkillGenreComplete},
      {"skill_info", LoadSkillInfoComplete},
      {"skill_up_consume", LoadSkillUpConsumeComplete},
      {"skill_level", LoadSkillLevelComplete},
      {"skillviedopath", LoadSkillVideoComplete},
      {"skill_trick", LoadSkillTrickComplete},
      {"skill_anger", LoadSkillAngerComplete},
      {"skill_anger_cost", LoadSkillAngerCostComplete},
      {"skill_partner_enchance", LoadSkillPartnerEnchanceComplete},
  });
}

void SkillInfoData::Clear() {
  PATCHABLE(this);
  // The partner table fills two containers and the other ten tables one each, so twelve are
  // listed. One left out would keep its rows after a Clear.
  ClearWith(mSkillRoleLibraryDic, mSkillAngerDic, mSkillAngerLevelDic, mSkillPartnerEnchanceDic,
            mSkillPartnerEnchanceListDic, mSkillEquipDic, mSkillInfoDataDic, mSkillUpConsumeDataDic,
            mSkillGenreInfoDic, mSkillTrickInfoDataList, mSkillLevelDataDic, mSkillViadoDataItemDic);
}

void SkillInfoData::LoadSkillRoleLibraryComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSkillRoleLibraryDic, "skill_role_librarys/skill_role_library",
                       &SkillRoleLibraryItem::Id);
}

void SkillInfoData::LoadSkillEquipComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Index is read from the ID column, so the key is the same ID that the message reports.
  ConfigFile(o).Reload(mSkillEquipDic, "skillequips/skillequip", &SkillEquipItem::Index,
                       Repeated::Logged("skillequip.xml repeat ID:"));
}

void SkillInfoData::LoadSkillGenreComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The rows are only added below, so the old ones have to go first. Otherwise a reload would keep
  // the old rows and report the new ones as repeats.
  ConfigFile(o)
      .Empty(mSkillGenreInfoDic)
      .Each<SkillGenreInfoItem>("skill_genres/skill_genre", [](const Own<SkillGenreInfoItem>& genre) {
        // The inner map of a job is made by its first row. try_emplace never overwrites: of two
        // rows with job 1 and genre 2, the first stays and the second is logged and dropped.
        if (!mSkillGenreInfoDic[genre->Job].try_emplace(genre->GenreIndex, genre).second)
          LogManager::LogError("skill_genre key repeat!");
      });
}

void SkillInfoData::LoadSkillInfoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSkillInfoDataDic, "skill_infos/skill_info", &SkillInfoDataItem::Id,
                       Repeated::Logged(kRepeatedSkillRow));
}

void SkillInfoData::LoadSkillUpConsumeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The key is the row's own ID. SkillId and Level are plain fields, so a skill can have a row for
  // each of its levels.
  ConfigFile(o).Reload(mSkillUpConsumeDataDic, "skill_up_consumes/skill_up_consume", &SkillUpConsumeData::ID,
                       Repeated::Logged(kRepeatedSkillRow));
}

void SkillInfoData::LoadSkillLevelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSkillLevelDataDic, "skill_levels/skill_level", &SkillLevelDataItem::SkillId,
                       Repeated::Logged("skill_level.xml repeat ID:"));
}

void SkillInfoData::LoadSkillVideoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSkillViadoDataItemDic, "skillviedopaths/skillviedopath", &SkillViadoDataItem::Id,
                       Repeated::Logged("skillviedopath.xml repeat ID:"));
}

void SkillInfoData::LoadSkillTrickComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // A list has no key, so whoever wants one set of skills has to search for it.
  ConfigFile(o).Reload(mSkillTrickInfoDataList, "skill_tricks/skill_trick");
}

void SkillInfoData::LoadSkillAngerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Two key members give a lookup in two steps, by job and then by genre.
  ConfigFile(o).Reload(mSkillAngerDic, "skill_angers/skill_anger", &SkillAnger::Job, &SkillAnger::GenreIndex,
                       Repeated::kIgnored);
}

void SkillInfoData::LoadSkillAngerCostComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSkillAngerLevelDic, "skill_anger_costs/skill_anger_cost", &SkillAngerLevel::Level,
                       Repeated::Logged("skill_anger_cost.xml repeat ID:"));
}

void SkillInfoData::LoadSkillPartnerEnchanceComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The dictionary decides whether a row counts, and the list takes only what the dictionary took,
  // so both hold the same rows. If skill 5 and partner 7 come twice, the first row is in both and
  // the second in neither. Rows with skill 0 stay under key 0 and aren't spread over the skills.
  auto add = [](const Own<SkillPartnerEnchanceInfo>& row) {
    if (mSkillPartnerEnchanceDic[row->SkillId].try_emplace(row->PartnerId, row).second) {
      mSkillPartnerEnchanceListDic[row->SkillId].push_back(row);
    } else {
      LogManager::LogError(
          "[x]Oh no..my bro! the key of skill_partner_enchance.xml is repeat. Be careful! the skillId = ",
          row->SkillId, " the partnerId = ", row->PartnerId);
    }
  };
  // Both are emptied together. A list that kept its rows would hold each of them twice after a
  // reload.
  ConfigFile(o)
      .Empty(mSkillPartnerEnchanceDic, mSkillPartnerEnchanceListDic)
      .Each<SkillPartnerEnchanceInfo>("skill_partner_enchances/skill_partner_enchance", add);
}

}  // namespace game
