#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/events/pass/DanceCondition.h"

namespace game {

class TbXmlNode;

// A task of the battle pass, and the table of them.
class ZhanLingTask : public IConfigData {
 public:
  IN_TIER(ZhanLingTask, Extend, 56);

  int mId = Column("ID");
  Nullable<std::string> mTaskName = Column("Name");
  int mSeason = Column("Season");
  int mTaskId = Column("TaskID");  // what is to be done
  int mMaxSchedule = Column("MaxSchedule");
  int mTaskExp = Column("TaskExp");
  int mMaxCount = Column("MaxCount");
  Nullable<std::string> mInterfaceID = Column("InterfaceID");
  Nullable<std::string> mTaskContent, mTaskCompleted, mTaskDesc;
  Own<DanceCondition> mTaskConditions;

  static inline RowMap<int, ZhanLingTask> mZhanLingTaskDic;

  void Init() override;
  void Clear() override;
  void LoadZLTaskComplete(const Own<Object>& o, const Value& obj);
  void LoadZLContentComplete(const Own<Object>& o, const Value& obj);

  static void ParseZhanLingTaskXML(const TbXmlNode& doc, const std::string& head);
  static void ParseZhanLingContentXML(const TbXmlNode& doc, const std::string& head);
  READABLE static RowMap<int, ZhanLingTask>& ZhanLingTaskDic();
  static ZhanLingTask* GetZhanlingTask(int id);  // only of the role's season
  static int GetCurrentDanceTaskId();            // as the server numbers it; 0 without one
};

}  // namespace game
