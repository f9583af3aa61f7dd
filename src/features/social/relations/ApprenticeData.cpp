/*
 * Loads the rules for masters and apprentices and their daily tasks. The rules file fills two
 * single objects, picked by the row's ID, while the tasks are split by type into two maps. The
 * getters then read this static state directly.
 */
#include "features/social/relations/ApprenticeData.h"

namespace game {

void ApprenticeData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"apprentice", LoadRulesComplete, Versions::Channel},
      {"apprentice_day", LoadDailyComplete, Versions::Channel},
  });
}

void ApprenticeData::Clear() {
  PATCHABLE(this);
  ClearWith(mTeacherDaily, mStudentDaily);
  mCgCondition = Make<CgCondition>();
  mStCondition = Make<StCondition>();
}

void ApprenticeData::LoadRulesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  // Old rules are dropped only when there is a file to replace them. The cost of a master is not
  // reset here, only in Clear.
  if (file) mCgCondition = Make<CgCondition>();
  file.Each("apprentices/apprentice", [](const TbXmlNode&) {
    const std::string id = Column("ID");
    if (id == "Chuangong") mCgCondition = NewRow<CgCondition>();
    if (id != "Master") return;
    // "2:500" gives type 2 and count 500. Anything but two parts leaves the earlier cost in place.
    const std::vector<int> cost = Column("Cost").Split(":");
    if (cost.size() == 2)
      std::tie(mStCondition->cost_type, mStCondition->cost_count) = std::tie(cost[0], cost[1]);
  });
}

void ApprenticeData::LoadDailyComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<ApprenticeDaily>("apprenticedays/apprenticeday", [](const Own<ApprenticeDaily>& task) {
    // Type 1 goes to the master, 0 to the apprentice; a task of another type is left out.
    if (task->type == 1) mTeacherDaily.Store(task->id, task);
    if (task->type == 0) mStudentDaily.Store(task->id, task);
  });
}

CgCondition* ApprenticeData::GetCgCondition() {
  PATCHABLE();
  // A load or Clear puts another object in its place, so fetch the pointer again instead of
  // keeping it.
  return mCgCondition.Get();
}

StCondition* ApprenticeData::GetStCondition() {
  PATCHABLE();
  return mStCondition.Get();
}

ApprenticeDaily* ApprenticeData::GetApprenticeDaily(int64_t id, bool isTeacher) {
  PATCHABLE(id, isTeacher);
  return (isTeacher ? mTeacherDaily : mStudentDaily).Find(id);
}

const RowMap<int64_t, ApprenticeDaily>& ApprenticeData::GetAllApprenticeDaily(bool isTeacher) {
  PATCHABLE(isTeacher);
  return isTeacher ? mTeacherDaily : mStudentDaily;
}

}  // namespace game
