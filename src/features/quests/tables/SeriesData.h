#pragma once

#include "config/RowMap.h"

namespace game {

class SeriesItem : public Object {
 public:
  std::string COLUMN(SeriesTitle);
  std::string COLUMN(SeriesDes);
  int COLUMN(SeriesSort);
  int COLUMN(FirstQuestList);
  int COLUMN(LastQuestList);
};

// The series that quests form. A script calls Init; the rows then stay for the whole run.
class SeriesData {
 public:
  static inline RowMap<std::string, SeriesItem> mSericesDataDic;
  static inline bool seriesDataLoaded = false;

  static void Init();
  static bool SeriesDataLoaded();
  static void LoadSeriesComplete(const Own<Object>& o, const Value& obj);

  static SeriesItem* GetSeriesItem(const std::string& itemName);
};

}  // namespace game
