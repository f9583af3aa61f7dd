#pragma once

#include "config/IConfigData.h"
#include "features/social/relations/SocialactionRows.h"

namespace game {

// What roles do outside fights: wave, embrace, drink, gather.
class SocialactionsData : public IConfigData {
 public:
  IN_TIER(SocialactionsData, Extend, 18);

  static inline RowMap<int64_t, SocialactionData> mSocialactionDataList;
  static inline std::vector<Own<SocialActionViewData>> mSingleActionList, mDoubleActionList;
  static inline RowMap<int, SocialBonePos> mActionBonePosDic;
  // By model, then by clip.
  static inline tsl::ordered_map<std::string, tsl::ordered_map<std::string, std::string>> mSocialAnimatorDic;
  static inline std::vector<std::string> mSocialActions;  // the animator states of all actions ever read

  void Init() override;
  static void LoadActionsComplete(const Own<Object>& o, const Value& obj);
  static void LoadViewsComplete(const Own<Object>& o, const Value& obj);
  static void LoadBonePosComplete(const Own<Object>& o, const Value& obj);
  static void LoadAnimatorsComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<std::string>& GetSocialActions();
  static SocialactionData* GetSocialactionData(int64_t id);
  static float GetSociallastTimeById(int64_t id);
  static std::optional<std::string> GetActionNameById(int64_t id);  // empty for an unknown action
  static const std::vector<Own<SocialActionViewData>>& GetSingleSocialViewData();
  static const std::vector<Own<SocialActionViewData>>& GetDoubleSocialViewData();
  static bool CheckIsDoubleAction(int id);
  static SocialActionViewData* GetActionDataById(int id);
  // `myJob` is that of the unit that is linked to.
  static Vector3 GetStartPos(int myJob, int otherJob);
  static Vector3 GetBonePos(int myJob, int otherJob);
  // Empty for none.
  static std::string GetSocialAnimator(const std::string& res, const std::string& actionName);
  static Vector3 GetVector3(const std::string& text);
};

}  // namespace game
