/*
 * Holds the tables as static maps shared by the whole program, with static methods to fill and
 * search them; only Init and Clear need an instance. Init ties each config file to a Load method,
 * which hands the document to a Parse method or straight to the table. Making a row object reads
 * its columns, and the rows of skills and of other shapes also go into a second index on the way.
 * The Main method of a pair empties its table, so it has to run before the Other one. File, method
 * and table names don't always match: go by the pairs in Init.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/binary/TbXmlNode.h"
#include "config/loading/ConfigTier.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/CameraShakeInfo.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillActionInfo.h"
#include "skills/tables/SkillCameraAnimation.h"
#include "skills/tables/SkillEffectInfo.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillRangeInfo.h"
#include "skills/tables/SkillRows.h"
#include "skills/tables/SkillSoundInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "skills/tables/SkillStepParamInfo.h"

namespace game {

// The tables by which skills play: their steps, shapes, effects, sounds and buffs, and the role's other
// shapes. Most come in two files: the "main" one replaces the rows, the "other" one adds to them. A lookup
// gives null without a row.
class SkillData : public IConfigData {
 public:
  IN_TIER(SkillData, Base, 15);

  static inline RowMap<int64_t, SkillInfo> mSkillInfoDic;
  // Filled by SkillInfo while it reads its CoolDownType column, so it has no file and no Load
  // method of its own. The skills of a type stand in the order in which their rows were read.
  static inline tsl::ordered_map<int64_t, std::vector<int64_t>>
      mSkillCoolDic;  // the skills of each type of cooldown
  static inline RowMap<int64_t, SkillStickRangeData> mSkillStickRangeDataList;
  // SetChangeRoleDicData enters each shape here under its id as text. Clear passes this table
  // over.
  static inline RowMap<std::string, NpcResName> mNpcResNameDic;  // stays for the whole run
  // Shares its row objects with mChangeRoleDic. A partner id of 1 or more is the key, otherwise
  // the shape's own id, so both kinds of id live in one key space and must not collide.
  static inline RowMap<int64_t, ChangeRoleData> mPartnerIDto;  // by partner, or by model where there is none
  static inline RowMap<int, SkillStepInfo> mSkillStepInfoDic;
  // Comes from the "skill_shape" files.
  static inline RowMap<int, SkillRangeInfo> mSkillRangeInfoDic;
  static inline RowMap<int, CameraShakeInfo> mCameraShakeInfoDic;
  // Comes from the "skill_cg" files. Those called "skill_effect" fill mSkillActionDic.
  static inline RowMap<int, SkillEffectInfo> mSkillEffectInfoDic;
  static inline RowMap<int, SkillSoundInfo> mSkillSoundInfoDic;
  static inline RowMap<int, SkillStepParamInfo> mSkillStepParamInfoDic;
  static inline RowMap<int64_t, BuffInfo> mBuffInfoDic;
  // Keyed by the ID column of its file, which is what callers pass as a model id.
  static inline RowMap<int, SkillCameraAnimation> mCameraAnimationDic;
  // Comes from the "skill_effect" files, in spite of its name.
  static inline RowMap<int, SkillActionInfo> mSkillActionDic;
  static inline RowMap<int64_t, SkillPSEffect> mSkillPSEffectDic;
  // Takes rows from both the "change_role" and the "carrier" file, so an id should be unique
  // across the two; a repeat is logged.
  static inline RowMap<int64_t, ChangeRoleData> mChangeRoleDic;            // by model
  // Each skill has an inner map of its levels. Skill ids below 1 are not let in.
  static inline RowMaps<int64_t, int, PassiveSkillInfo> mPassiveSkillDic;  // by skill and level
  // GetPassiveSkillEffect gets here through the number in a passive row's SkillModify text.
  static inline RowMap<int64_t, SkillModifyInfo> mSkillModifyDic;

  // ---- Lookups (SkillData.cpp)
  static SkillInfo* GetSkillInfo(int64_t skillId);
  static const std::vector<int64_t>* GetSkillByCoolDownType(int64_t coolDownType);
  static int64_t GetCoolDownTypeBySkillId(int64_t skillId);  // the id itself without a row
  static SkillStepInfo* GetSkillStepInfo(int stepId);
  static SkillStepParamInfo* GetSkillStepParamInfo(int Id);
  static SkillRangeInfo* GetSkillRangeInfo(int rangeId);
  static SkillStickRangeData* GetSkillRangeStickInfo(int64_t id);
  static SkillEffectInfo* GetSkillEffectInfo(int effectId);
  static SkillActionInfo* GetSkillActionInfo(int id);
  static SkillSoundInfo* GetSkillSoundInfo(int soundId);
  static CameraShakeInfo* GetCameraShakeInfo(int cameraId);
  static SkillCameraAnimation* GetCameraAnimation(int modelId);
  static BuffInfo* GetBuffInfo(int64_t Id);
  static SkillPSEffect* GetSkillPSEffectInfo(int64_t id);
  static SkillModifyInfo* GetPassiveSkillEffect(int64_t skillId, int level);

  // ---- The role's other shapes (SkillDataShapes.cpp)
  static ChangeRoleData* GetChangeRoleInfo(int64_t id);
  // Searches the same table as GetChangeRoleInfo, since a genre's id is the id of its shape.
  static ChangeRoleData* GetSkillGenreInfo(int64_t currGenre);
  // A shape that has no partner is found here by its own id.
  static ChangeRoleData* GetChangeRoleByPartnerInfo(int64_t id);
  static int64_t GetPartnerById(int64_t id);
  static std::optional<std::string> GetSkillTag(int64_t id);               // by partner
  // Set currGenre before the call, as its old value is also the fallback.
  static void GetPartnerCurrGenre(int64_t partnerid, int64_t& currGenre);  // left alone without a row
  // Gives an empty string, not null, without a row.
  static Nullable<std::string> GetChangeRoleIcon(int64_t modelID);
  // The shapes to choose from: the chosen genre, the partners in the formation, the other partners owned, the
  // other genres, the partners not owned.
  static std::vector<Own<ChangeRoleData>> GetChangeRoleSkillInfo(int job, int64_t Formation1,
                                                                 int64_t Formation2, int64_t selfGenre);
  // Appends at the end, so the order of the calls is the order of the list.
  static void AddRoleSkillData(bool flag, const Own<ChangeRoleData>& roleData,
                               std::vector<Own<ChangeRoleData>>& list);
  static void SetNpcResourceName(const std::string& name,
                                 bool ishighName);  // the first word on a name stands
  static bool GetNpcHighResourceName(const std::string& name);
  static Vector3 GetVector3(const std::vector<std::string>& posStrs);  // zero unless they are three
  static std::string JoinSkill(const ChangeRoleData& data);
  // Serves both change roles and carriers, whose elements are read by the same columns.
  static void SetChangeRoleDicData(const std::vector<const TbXmlNode*>& nodes);
  // Has to come before LoadCarrierComplete: it empties mChangeRoleDic, which holds the carriers
  // too.
  static void LoadChangeRoleComplete(const Own<Object>& o, const Value& obj);
  static void LoadCarrierComplete(const Own<Object>& o, const Value& obj);

  // ---- Reading (SkillDataFiles.cpp)
  void Init() override;
  void Clear() override;
  // The Load methods share one signature so that Init can list them together. They take the file
  // from o and parse nothing out of obj.
  static void LoadSkillMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillStepMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillStepOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillRangeMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillRangeOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadCameraShakeComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillEffectMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillEffectOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillSoundComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillStepParamMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillStepParamOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadBuffComplete(const Own<Object>& o, const Value& obj);
  static void LoadCameraAnimationComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillActionMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillActionOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillPSEffectComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillPassiveMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillPassiveOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillModifyMainComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillModifyOtherComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillStickRangeDataComplete(const Own<Object>& o, const Value& obj);
  // In the Parse methods nodeStr is the path of the row elements, such as
  // "skill_mains/skill_main". As the path comes from outside, one parser can serve both files of a
  // pair.
  static void ParseSkillXML(const TbXmlNode& doc, std::string_view nodeStr);
  static void ParseSkillStepXML(const TbXmlNode& doc, std::string_view nodeStr);
  static void ParseSkillShapeXML(const TbXmlNode& doc, std::string_view nodeStr);
  // Fills mSkillEffectInfoDic.
  static void ParseSkillCGXML(const TbXmlNode& doc, std::string_view nodeStr);
  static void ParseSkillStepParamsXML(const TbXmlNode& doc, std::string_view nodeStr);
  // Fills mSkillActionDic, not the table of effects.
  static void ParseSkillEffectXML(const TbXmlNode& doc, std::string_view nodeStr);
  static void ParseSkillPassiveEffectXML(const TbXmlNode& doc, std::string_view nodeStr);
  static void ParseSkillPassiveXML(const TbXmlNode& doc, std::string_view nodeStr);
  static void ParseSkillModifyXML(const TbXmlNode& doc, std::string_view nodeStr);
  // These do nothing; scripts still call them.
  static void InitSkillStep();
  static void InitSkillStepParam();
  static void InitBuff();
  static void InitSkillAction();
  static void InitSkillPSEffect();
  static void InitChangeRole();
  static void InitSkillPassive();
  static void InitSkillModify();
};

}  // namespace game
