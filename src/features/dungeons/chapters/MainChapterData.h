/*
 * Declares the static table of story chapters, which the loading callback fills and the static
 * getters read without needing an instance.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/chapters/ChapterRows.h"

namespace game {

// The chapters of the story.
class MainChapterData : public IConfigData {
 public:
  ON_DEMAND(MainChapterData);

  static inline RowMap<int64_t, ChapterItem> mCopyDic;

  void Init() override;
  void Clear() override;
  void LoadChapterDataComplete(const Own<Object>& o, const Value& obj);

  static std::vector<Own<ChapterItem>> GetChapterList();
  // Null when no chapter has this id.
  static ChapterItem* GetChapterByID(int64_t id);
};

}  // namespace game
