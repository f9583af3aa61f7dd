#pragma once

#include "camera/story/CaptionRows.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/texts/TextTable.h"

namespace game {

// The captions of the movies, in the selected language.
class CaptionsData : public IConfigData {
 public:
  IN_TIER(CaptionsData, Extend, 13);

  static inline TextTable mCaptionTextDic;
  static inline RowMap<int, CaptionItem> mCaptionItemDic;
  static inline std::string mSelectLanguage;  // when the tables were loaded

  void Init() override;
  void Clear() override;
  static void LoadCaptionsComplete(const Own<Object>& o, const Value& obj);
  static void LoadCaptionsTextComplete(const Own<Object>& o, const Value& obj);

  static CaptionItem* GetTimelineItem(int ID);
  static std::optional<std::string> GetItemText(const std::string& ID);
};

}  // namespace game
