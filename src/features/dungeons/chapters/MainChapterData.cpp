/*
 * Loads the story's chapters into one static table keyed by their Id and answers lookups from it.
 * Both getters reach the table through Loaded().
 */
#include "features/dungeons/chapters/MainChapterData.h"

#include "config/ConfigFile.h"

namespace game {

void MainChapterData::Init() {
  PATCHABLE(this);
  LoadConfig("mainchapter", {this, &MainChapterData::LoadChapterDataComplete});
}

void MainChapterData::Clear() {
  PATCHABLE(this);
  ClearWith(mCopyDic);
}

void MainChapterData::LoadChapterDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mCopyDic, "mainchapters/mainchapter", &ChapterItem::Id).Mark(mLoaded);
}

// The vector is the caller's own, but its rows are the table's objects, so changing a row changes
// it for everyone.
std::vector<Own<ChapterItem>> MainChapterData::GetChapterList() {
  PATCHABLE();
  const auto rows = Loaded(mCopyDic).List();
  return {rows.begin(), rows.end()};
}

ChapterItem* MainChapterData::GetChapterByID(int64_t id) {
  PATCHABLE(id);
  return Loaded(mCopyDic).Find(id);
}

}  // namespace game
