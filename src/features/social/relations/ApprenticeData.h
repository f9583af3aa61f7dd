/*
 * Declares the static store for the rules and daily tasks of masters and apprentices, filled by
 * the two loaders and read through the getters.
 */
#pragma once

#include "config/IConfigData.h"
#include "features/social/relations/ApprenticeRows.h"

namespace game {

// The tables of masters and apprentices.
class ApprenticeData : public IConfigData {
 public:
  IN_TIER(ApprenticeData, Extend, 37);

  // Both conditions start as objects, and Clear puts in new ones, so the getters have something to
  // return before the rules are read.
  static inline Own<CgCondition> mCgCondition = Make<CgCondition>();
  static inline Own<StCondition> mStCondition = Make<StCondition>();
  static inline RowMap<int64_t, ApprenticeDaily> mTeacherDaily, mStudentDaily;

  void Init() override;
  void Clear() override;
  static void LoadRulesComplete(const Own<Object>& o, const Value& obj);
  static void LoadDailyComplete(const Own<Object>& o, const Value& obj);

  static CgCondition* GetCgCondition();
  static StCondition* GetStCondition();
  static ApprenticeDaily* GetApprenticeDaily(int64_t id, bool isTeacher);
  static const RowMap<int64_t, ApprenticeDaily>& GetAllApprenticeDaily(bool isTeacher);
};

}  // namespace game
