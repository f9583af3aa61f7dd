/*
 * Fills the skill tables from their config files and empties them again. A file comes in through
 * its Load method and is wrapped in a ConfigFile; from there it goes through ParseFile to a Parse
 * method, which the two files of a pair share, or into the table by one Reload or Merge call.
 * While an element is visited, Column reads from it, so making a row object is what reads the row.
 * The parsers report repeated keys to the log. Main methods empty their table first and Other
 * methods only add, so the order within a pair matters.
 */
#include "skills/tables/SkillData.h"

#include "app/log/LogManager.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/RowPlace.h"
#include "config/binary/TbXmlNode.h"
#include "net/values/ObjID.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/CameraShakeInfo.h"
#include "skills/tables/SkillActionInfo.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillRows.h"
#include "skills/tables/SkillStepInfo.h"
#include "skills/tables/SkillStepParamInfo.h"

namespace game {

namespace {

// Builds the path of the elements from the file's name: "skill_main" gives
// "skill_mains/skill_main". The path is a temporary string that lives until parse returns, so a
// parser must not keep the view. If the ConfigFile tests false, nothing is parsed.
void ParseFile(ConfigFile file, void (*parse)(const TbXmlNode&, std::string_view), std::string_view name) {
  if (file) parse(file.Document(), fmt::format("{0}s/{0}", name));
}

}  // namespace

// Pairs the name of each file with the method that takes its content. The wording differs between
// the two: "skill_shape" goes to Range, "skill_cg" to Effect and "skill_effect" to Action. A new
// file needs an entry here, and a new table also a place in Clear.
void SkillData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"skill_main", LoadSkillMainComplete},
      {"skill_other", LoadSkillOtherComplete},
      {"skill_step_main", LoadSkillStepMainComplete},
      {"skill_step_other", LoadSkillStepOtherComplete},
      {"skill_shape_main", LoadSkillRangeMainComplete},
      {"skill_shape_other", LoadSkillRangeOtherComplete},
      {"skill_camera_shake", LoadCameraShakeComplete},
      {"skill_cg_main", LoadSkillEffectMainComplete},
      {"skill_cg_other", LoadSkillEffectOtherComplete},
      {"skill_sound", LoadSkillSoundComplete},
      {"skill_step_params_main", LoadSkillStepParamMainComplete},
      {"skill_step_params_other", LoadSkillStepParamOtherComplete},
      {"buff", LoadBuffComplete},
      {"skill_camera_animation", LoadCameraAnimationComplete},
      {"skill_effect_main", LoadSkillActionMainComplete},
      {"skill_effect_other", LoadSkillActionOtherComplete},
      {"skill_passive_effect", LoadSkillPSEffectComplete},
      {"change_role", LoadChangeRoleComplete},
      {"carrier", LoadCarrierComplete},
      {"skill_passive_main", LoadSkillPassiveMainComplete},
      {"skill_passive_other", LoadSkillPassiveOtherComplete},
      {"skill_modify_main", LoadSkillModifyMainComplete},
      {"skill_modify_other", LoadSkillModifyOtherComplete},
      {"skill_stick_range", LoadSkillStickRangeDataComplete},
  });
}

// The tables are listed by hand, and mNpcResNameDic is the one left out. No Load method empties
// mSkillCoolDic or mPartnerIDto, so they must stay in this list, or old entries would mix with
// those of the next load.
void SkillData::Clear() {
  PATCHABLE(this);
  ClearWith(mSkillInfoDic, mSkillCoolDic, mSkillStickRangeDataList, mSkillStepInfoDic, mSkillRangeInfoDic,
            mCameraShakeInfoDic, mSkillEffectInfoDic, mSkillSoundInfoDic, mSkillStepParamInfoDic,
            mBuffInfoDic, mCameraAnimationDic, mSkillActionDic, mSkillPSEffectDic, mChangeRoleDic,
            mPassiveSkillDic, mSkillModifyDic, mPartnerIDto);
}

// Emptying drops the rows of both skill files, so "skill_other" has to be read after this one.
void SkillData::LoadSkillMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillInfoDic), ParseSkillXML, "skill_main");
}

// Without a call to Empty, the rows join those of "skill_main". An id that is in both files counts
// as a repeat.
void SkillData::LoadSkillOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillXML, "skill_other");
}

void SkillData::ParseSkillXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  // The callback ignores its element because the initializers of SkillInfo reach it through
  // Column. The object must therefore be made in here, while that element is the current one.
  row_place::ForEachElement(doc, nodeStr, [](const TbXmlNode&) {
    // This also lists the skill in mSkillCoolDic, by way of ReadCoolDownType.
    Own<SkillInfo> skill = Make<SkillInfo>();
    mSkillInfoDic.Store(skill->mSkillId, skill, Repeated::Logged("skill repeat:"));
  });
}

void SkillData::LoadSkillStepMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillStepInfoDic), ParseSkillStepXML, "skill_step_main");
}

void SkillData::LoadSkillStepOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillStepXML, "skill_step_other");
}

void SkillData::ParseSkillStepXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  // Does in one call what ParseSkillXML spells out, with the member mSkillStep as the key.
  row_place::Fill(mSkillStepInfoDic, doc, nodeStr, &SkillStepInfo::mSkillStep,
                  Repeated::Logged("skill_step exist:"));
}

// The files say "shape" where the code says "range"; both mean the rows of mSkillRangeInfoDic.
void SkillData::LoadSkillRangeMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillRangeInfoDic), ParseSkillShapeXML, "skill_shape_main");
}

void SkillData::LoadSkillRangeOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillShapeXML, "skill_shape_other");
}

void SkillData::ParseSkillShapeXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  // Here the key is named by its column instead of by a member of the row.
  row_place::Fill(mSkillRangeInfoDic, doc, nodeStr, "ID", Repeated::Logged("skill_shape exist:"));
}

// "skill_cg" is the file behind the table of effects. "skill_effect" belongs to
// LoadSkillActionMainComplete.
void SkillData::LoadSkillEffectMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillEffectInfoDic), ParseSkillCGXML, "skill_cg_main");
}

void SkillData::LoadSkillEffectOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillCGXML, "skill_cg_other");
}

void SkillData::ParseSkillCGXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  // The key is the ID column itself. The member mSkillEffectId couldn't stand in for it, as its
  // initializer is a plain 0 and reads no column.
  row_place::Fill(mSkillEffectInfoDic, doc, nodeStr, "ID", Repeated::Logged("skill_cg exist:"));
}

// ParseFile adds its "s" to the whole name, so the path is
// "skill_step_params_mains/skill_step_params_main".
void SkillData::LoadSkillStepParamMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillStepParamInfoDic), ParseSkillStepParamsXML, "skill_step_params_main");
}

void SkillData::LoadSkillStepParamOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillStepParamsXML, "skill_step_params_other");
}

void SkillData::ParseSkillStepParamsXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  row_place::Fill(mSkillStepParamInfoDic, doc, nodeStr, &SkillStepParamInfo::Id,
                  Repeated::Logged("skill_step_params id exist:"));
}

void SkillData::LoadSkillActionMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillActionDic), ParseSkillEffectXML, "skill_effect_main");
}

void SkillData::LoadSkillActionOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillEffectXML, "skill_effect_other");
}

void SkillData::ParseSkillEffectXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  // The rows land in the table of actions, though both the parser and the file speak of effects.
  row_place::Fill(mSkillActionDic, doc, nodeStr, &SkillActionInfo::mId,
                  Repeated::Logged("skill_effect id exist:"));
}

// This table has a single file, so there is no Other method to follow. The path becomes
// "skill_passive_effects/skill_passive_effect".
void SkillData::LoadSkillPSEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillPSEffectDic), ParseSkillPassiveEffectXML, "skill_passive_effect");
}

void SkillData::ParseSkillPassiveEffectXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  row_place::Fill(mSkillPSEffectDic, doc, nodeStr, &SkillPSEffect::Id,
                  Repeated::Logged("skill_passive_effect id exist:"));
}

// Emptying the outer map drops each skill together with all its levels.
void SkillData::LoadSkillPassiveMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mPassiveSkillDic), ParseSkillPassiveXML, "skill_passive_main");
}

void SkillData::LoadSkillPassiveOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillPassiveXML, "skill_passive_other");
}

// Spelled out as a loop because a row has two keys: the rows of one skill are gathered in an inner
// map by level.
void SkillData::ParseSkillPassiveXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  row_place::ForEachElement(doc, nodeStr, [](const TbXmlNode&) {
    const int64_t id = Column("PassiveSkillID");
    // Has to come before mPassiveSkillDic[id] below, which would create an inner map even for an
    // id that is not wanted. Such rows are skipped without a word in the log.
    if (id < 1) return;
    Own<PassiveSkillInfo> row = Make<PassiveSkillInfo>();
    row->Id = id;
    // try_emplace keeps the first row for a skill and level. Of two rows for skill 1001 at level
    // 2, the second is dropped and 1001 is logged, while a row for level 3 goes in beside the
    // first.
    if (!mPassiveSkillDic[id].try_emplace(row->Level, row).second)
      LogManager::LogError("skill_passives.xml id level is repeat!", id);
  });
}

void SkillData::LoadSkillModifyMainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o).Empty(mSkillModifyDic), ParseSkillModifyXML, "skill_modify_main");
}

void SkillData::LoadSkillModifyOtherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ParseFile(ConfigFile(o), ParseSkillModifyXML, "skill_modify_other");
}

void SkillData::ParseSkillModifyXML(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  // Id must match the number in the SkillModify text of the passive rows, or GetPassiveSkillEffect
  // finds nothing.
  row_place::Fill(mSkillModifyDic, doc, nodeStr, &SkillModifyInfo::Id,
                  Repeated::Logged("skill_modify.xml id is repeat!"));
}

// Reload takes the table, the path, the key and the treatment of repeats together, so no Parse
// method is needed. The path is written out in full because ParseFile isn't there to build it.
void SkillData::LoadCameraShakeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mCameraShakeInfoDic, "skill_camera_shakes/skill_camera_shake", &CameraShakeInfo::mId,
                       Repeated::Logged("skill_camera_shake exist:"));
}

void SkillData::LoadSkillSoundComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mSkillSoundInfoDic, "skill_sounds/skill_sound", &SkillSoundInfo::mSoundId,
                       Repeated::Logged("skill_sound id 重复"));
}

void SkillData::LoadBuffComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mBuffInfoDic, "buffs/buff", &BuffInfo::mId, Repeated::Logged("buff exist:"));
}

void SkillData::LoadCameraAnimationComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by column, as mModelId starts from a plain 0 and reads none.
  ConfigFile(o).Reload(mCameraAnimationDic, "skill_camera_animations/skill_camera_animation", "ID",
                       Repeated::Logged("skill_camera_animation exist:"));
}

void SkillData::LoadSkillStickRangeDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Unlike the Reload calls above, Merge is given no treatment for repeated ids.
  ConfigFile(o).Merge(mSkillStickRangeDataList, "skill_stick_ranges/skill_stick_range",
                      &SkillStickRangeData::ID);
}

// The Load methods fill the tables, which leaves this and the Init methods below with no work.
// Removing one would break the scripts that call it.
void SkillData::InitSkillStep() {
  PATCHABLE();
}

void SkillData::InitSkillStepParam() {
  PATCHABLE();
}

void SkillData::InitBuff() {
  PATCHABLE();
}

void SkillData::InitSkillAction() {
  PATCHABLE();
}

void SkillData::InitSkillPSEffect() {
  PATCHABLE();
}

void SkillData::InitChangeRole() {
  PATCHABLE();
}

void SkillData::InitSkillPassive() {
  PATCHABLE();
}

void SkillData::InitSkillModify() {
  PATCHABLE();
}

}  // namespace game
