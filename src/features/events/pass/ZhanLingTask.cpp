/*
 * Loads the tasks of the battle pass from two files, the tasks themselves and the texts for them.
 * The text file makes no tasks; it only fills in those already in the table, so the task file has
 * to be parsed first. Lookups then compare a task's season with the role's.
 */
#include "features/events/pass/ZhanLingTask.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

void ZhanLingTask::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"zhanling_task", {this, &ZhanLingTask::LoadZLTaskComplete}},
      {"zhanling_namestring", {this, &ZhanLingTask::LoadZLContentComplete}},
  });
}

void ZhanLingTask::Clear() {
  PATCHABLE(this);
  ClearWith(mZhanLingTaskDic);
}

void ZhanLingTask::LoadZLTaskComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseZhanLingTaskXML, "zhanling_tasks/zhanling_task");
}

void ZhanLingTask::LoadZLContentComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseZhanLingContentXML, "zhanling_namestrings/zhanling_namestring");
}

void ZhanLingTask::ParseZhanLingTaskXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  ConfigFile(doc).Merge(mZhanLingTaskDic, head, &ZhanLingTask::mId,
                        Repeated::Logged("zhanlingContent repeat:"));
}

void ZhanLingTask::ParseZhanLingContentXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  ConfigFile(doc).Each(head, [](const TbXmlNode&) {
    // Owned meanwhile, as a script that stands in for a read may empty the table.
    std::vector<Own<ZhanLingTask>> tasks;
    // The ID of a text row is matched with mTaskId, not mId, so one row serves several tasks: the
    // row with ID 5 fills each task whose TaskID is 5, whatever its season.
    for (ZhanLingTask* task : AllWhere(mZhanLingTaskDic, &ZhanLingTask::mTaskId, Column("ID").As<int>()))
      tasks.push_back(ShareOwnership(task));
    for (const Own<ZhanLingTask>& task : tasks) {
      task->mTaskContent = Column("Name").As<std::string>();
      task->mTaskCompleted = Column("TaskCompleted").As<std::string>();
      task->mTaskDesc = Column("Desc").As<std::string>();
      // Each task gets a condition of its own, and making one also sets
      // DanceCondition::currentCondition, which therefore ends up as the last one made. Without a
      // place the task's condition is left as it was.
      if (std::string place = Column("TaskConditions"); !place.empty())
        task->mTaskConditions = Make<DanceCondition>(place);
    }
  });
}

// This is the live table with the tasks of all seasons, unlike GetZhanlingTask, which filters.
RowMap<int, ZhanLingTask>& ZhanLingTask::ZhanLingTaskDic() {
  PATCHABLE();
  return mZhanLingTaskDic;
}

ZhanLingTask* ZhanLingTask::GetZhanlingTask(int id) {
  PATCHABLE(id);
  const int season = RolePropQueryMgr::ZhanlingSeason();
  ZhanLingTask* task = mZhanLingTaskDic.Find(id);
  // A task of another season is treated like an unknown ID and gives null.
  return task && task->mSeason == season ? task : nullptr;
}

int ZhanLingTask::GetCurrentDanceTaskId() {
  PATCHABLE();
  constexpr int kDance = 5, kFirstServerId = 10000;
  const int season = RolePropQueryMgr::ZhanlingSeason();
  int id = 0;
  // The server's number is the table's ID plus 10000, so task 12 is returned as 10012. If several
  // dance tasks match the season, the last one is taken.
  for (const ZhanLingTask* task : AllWhere(mZhanLingTaskDic, &ZhanLingTask::mTaskId, kDance))
    if (task->mSeason == season) id = task->mId + kFirstServerId;
  return id;
}

}  // namespace game
