/*
 * Loads four tables about social actions and answers lookups in them. Init names a callback for
 * each table; a callback empties its containers and refills them row by row, so a reload replaces
 * the old rows. The names in mSocialActions are the exception: they pile up over reloads. The
 * containers are static and shared, and the getters read them directly, so they find nothing until
 * the callbacks have run.
 */
#include "features/social/relations/SocialactionsData.h"

#include "app/tools/DelimitedText.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

// Reads offsets separated by semicolons, each with its parts separated by commas: "1,0,2;0,0,1"
// gives two vectors, (1,0,2) and (0,0,1). Their order matters, since GetStartPos and GetBonePos
// pick by position.
std::vector<Vector3> OffsetsIn(const std::string& text) {
  std::vector<Vector3> offsets;
  for (std::string_view part : Split(text, ';'))
    offsets.push_back(SocialactionsData::GetVector3(std::string(part)));
  return offsets;
}

}  // namespace

void SocialactionsData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"socialaction", LoadActionsComplete},
      {"social_action_view", LoadViewsComplete},
      {"social_action_bonepos", LoadBonePosComplete},
      {"social_animator", LoadAnimatorsComplete},
  });
}

void SocialactionsData::LoadActionsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mSocialactionDataList)
      .Each<SocialactionData>("socialactions/socialaction", [](const Own<SocialactionData>& action) {
        // Runs before the row is stored, so the name of a row with a repeated id is collected too.
        // AddOnce keeps a name unique across rows and reloads, and unnamed actions are left out.
        if (!action->ActionName.empty()) AddOnce(mSocialActions, std::string(action->ActionName));
        mSocialactionDataList.Store(action->ID, action, Repeated::Logged("socialaction repeat:"));
      });
}

void SocialactionsData::LoadViewsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mSingleActionList, mDoubleActionList)
      .Each<SocialActionViewData>("Object/Property", [](const Own<SocialActionViewData>& entry) {
        (entry->Type == 1 ? mSingleActionList : mDoubleActionList).push_back(entry);
      });
}

void SocialactionsData::LoadBonePosComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mActionBonePosDic)
      .Each<SocialBonePos>("Object/Property", [](const Own<SocialBonePos>& row) {
        // Column reads from the row being visited, so both lists must be filled inside this
        // callback.
        row->StartPos = OffsetsIn(Column("StartPos"));
        row->BonePos = OffsetsIn(Column("BonePos"));
        mActionBonePosDic.Store(row->Job, row);
      });
}

void SocialactionsData::LoadAnimatorsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Res is the outer key and ClipName the inner one, the order in which GetSocialAnimator looks
  // them up.
  ConfigFile(o).Reload(mSocialAnimatorDic, "social_animators/social_animator", "Res", "ClipName",
                       "AnimatorName", Repeated::kIgnored);
}

const std::vector<std::string>& SocialactionsData::GetSocialActions() {
  PATCHABLE();
  return mSocialActions;
}

SocialactionData* SocialactionsData::GetSocialactionData(int64_t id) {
  PATCHABLE(id);
  return mSocialactionDataList.Find(id);
}

float SocialactionsData::GetSociallastTimeById(int64_t id) {
  PATCHABLE(id);
  return mSocialactionDataList.Get(id, &SocialactionData::LastTime);
}

std::optional<std::string> SocialactionsData::GetActionNameById(int64_t id) {
  PATCHABLE(id);
  return mSocialactionDataList.Get(id, &SocialactionData::ActionName, "");
}

const std::vector<Own<SocialActionViewData>>& SocialactionsData::GetSingleSocialViewData() {
  PATCHABLE();
  return mSingleActionList;
}

const std::vector<Own<SocialActionViewData>>& SocialactionsData::GetDoubleSocialViewData() {
  PATCHABLE();
  return mDoubleActionList;
}

bool SocialactionsData::CheckIsDoubleAction(int id) {
  PATCHABLE(id);
  return FirstWhere(mDoubleActionList, &SocialActionViewData::ID, id);
}

// Searches the actions for one before those for two, so an id found in both lists gives the single
// one.
SocialActionViewData* SocialactionsData::GetActionDataById(int id) {
  PATCHABLE(id);
  SocialActionViewData* single = FirstWhere(mSingleActionList, &SocialActionViewData::ID, id);
  return single ? single : FirstWhere(mDoubleActionList, &SocialActionViewData::ID, id);
}

// Jobs count from 1 and the list from 0, so otherJob 1 reads entry 0. The subtraction is done in
// 64 bits so that even the lowest int can't overflow. Without an entry the result is the zero
// vector.
Vector3 SocialactionsData::GetStartPos(int myJob, int otherJob) {
  PATCHABLE(myJob, otherJob);
  return EntryAt(mActionBonePosDic.Find(myJob, &SocialBonePos::StartPos), int64_t(otherJob) - 1)
      .value_or(Vector3(0));
}

Vector3 SocialactionsData::GetBonePos(int myJob, int otherJob) {
  PATCHABLE(myJob, otherJob);
  return EntryAt(mActionBonePosDic.Find(myJob, &SocialBonePos::BonePos), int64_t(otherJob) - 1)
      .value_or(Vector3(0));
}

// An unknown model and an unknown clip both end in the empty string.
std::string SocialactionsData::GetSocialAnimator(const std::string& res, const std::string& actionName) {
  PATCHABLE(res, actionName);
  const std::string* animator = Lookup(mSocialAnimatorDic, res, actionName);
  return animator ? *animator : "";
}

Vector3 SocialactionsData::GetVector3(const std::string& text) {
  PATCHABLE(text);
  return ReadDelimited<Vector3>(text, ",");
}

}  // namespace game
