/*
 * Declares a table whose rows are static while its mLoaded flag belongs to the object. The static
 * lookups therefore need no instance, and the returned pointers don't own their rows.
 */
#pragma once

#include "camera/story/tables/QteRows.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The quick-time events, which scripts run.
class QteData : public IConfigData {
 public:
  ON_DEMAND(QteData);

  // Several steps share a QteID, so each key holds a list of rows.
  static inline RowGroups<int64_t, QteStepInfo> mQteStepDic;
  static inline RowMap<int, QteEventInfo> mQteEventDic;

  void Init() override;
  void Clear() override;
  static void LoadQteComplete(const Own<Object>& o, const Value& obj);
  void LoadQteEventComplete(const Own<Object>& o, const Value& obj);

  static QteEventInfo* GetQteEventByID(int eventID);
  static QteStepInfo* GetQteStepInfo(int64_t QteID, int Step);
  static QteStepInfo* GetNpcTriggerQteStepInfo(int64_t npcID);  // only a first step counts
};

}  // namespace game
