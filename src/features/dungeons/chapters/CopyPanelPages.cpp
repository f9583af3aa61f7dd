/*
 * Works out which chapters and levels are open and hands the selected chapter to the map.
 * GetCopyPanelDataList groups the passes into one page per chapter, adds the chapters that
 * finished ones lead to, and then completes the pages with the levels not yet passed. The order
 * matters: the test for a finished chapter counts the entries of its page, which must still be
 * passes alone. Along the way the highest open chapter and level are noted, and the level becomes
 * the marked one unless another was asked for. CheckPreLevelIds reads copyNormal and copyHard, so
 * both must be filled beforehand.
 */
#include "features/dungeons/chapters/CopyPanel.h"

#include "app/tools/DelimitedText.h"
#include "config/RowMap.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/chapters/MainChapterData.h"
#include "features/dungeons/chapters/SubLevelCellRender.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void CopyPanel::GetCopyPanelDataList(const Passes& slevelList) {
  PATCHABLE(this, slevelList);
  parseLevelList.clear();
  // A role without passes gets the first chapter as an empty page, which is completed below like
  // the others.
  if (slevelList.empty()) {
    AddPage(CopyDataProvider::DefaultMainChapterID);
    mCurrentLockMaxMainChapter = CopyDataProvider::DefaultMainChapterID;
  }
  for (const Own<SeverCopyItem>& pass : slevelList) {
    // Passes of levels that the table doesn't know are left out, as there would be no row to show
    // for them.
    if (!CheckValidateCopyID(pass->copyId)) continue;
    Own<CopyData> entry = NewEntry(pass->copyId);
    entry->stars = pass->copyStar;
    entry->passIdx = -1;
    CopyKindItemData* known = LastWhere(OpenPages(), &CopyKindItemData::kind, entry->kind);
    (known ? *known : *AddPage(entry->kind)).arr.push_back(entry);
  }
  CheckExtraLevel(OpenPages());
  // The copied list shares its pages with parseLevelList, so what CompletePage fills in is seen
  // there too.
  for (const Own<CopyKindItemData>& chapter : Pages(OpenPages())) {
    if (MainChapterData::GetChapterByID(chapter->kind))
      mCurrentLockMaxMainChapter = std::max(mCurrentLockMaxMainChapter, int(chapter->kind));
    if (!CompletePage(*chapter)) break;
  }

  if (mCurrentLockMaxChapter == 0) mCurrentLockMaxChapter = CopyDataProvider::DefaultChapterID;
  if (mCheckCopyId != 0) mCurrentLockMaxChapter = mCheckCopyId;
  // The mark must be set before the map gets its data, because a level's cell compares its id with
  // CheckCopyId when it is filled.
  CopyDataProvider::CheckCopyId = mCurrentLockMaxChapter;
  SetCurrentChapterData();
  CopyDataProvider::CurrentLockMaxMainChapter = mCurrentLockMaxMainChapter;
}

CopyPanel::Pages& CopyPanel::OpenPages() {
  if (!parseLevelList.IsThere()) parseLevelList.clear();
  return parseLevelList;
}

Own<CopyKindItemData> CopyPanel::AddPage(int64_t chapter) {
  auto added = Make<CopyKindItemData>();
  added->kind = chapter;
  OpenPages().push_back(added);
  return added;
}

Own<CopyData> CopyPanel::NewEntry(int64_t level) const {
  auto entry = Make<CopyData>();
  entry->index = int(level % kLevelIdsOfChapter);
  entry->kind = int(ChapterOfLevel(level));
  // -1 stands for a level that is not newly open; CompletePage gives a position to those that are.
  entry->newIdx = -1;
  entry->sortIndex = SortOrder();
  return entry;
}

// Puts the page's passes in the order of the table, and adds the other levels. False when the table has none.
bool CopyPanel::CompletePage(CopyKindItemData& chapterPage) {
  const auto* levels = ChapterData::GetCopyLevelList(chapterPage.kind);
  if (!levels) return false;
  // The passes are taken out and the page refilled in table order. A second call on the same page
  // would take the entries added here for passes, so a page is completed once. Example: with
  // levels 1 to 4 and passes of 1 and 2, a level 3 that can be fought gets newIdx 2, and all four
  // get passIdx 2.
  const auto passes = std::exchange(chapterPage.arr, {});
  bool limitMarked = false;
  for (const Own<CopyItem>& level : std::vector(*levels)) {
    Own<CopyData> entry =
        ShareOwnership(FirstWhere(passes, &CopyData::index, level->Id % kLevelIdsOfChapter));
    if (!entry) {
      entry = NewEntry(level->Id);
      entry->hasData = false;
      // The exchange runs only for a level that is too high for the role, so the first such level
      // of the page gets the mark and the later ones don't.
      entry->lvLimit = !CheckRoleLv(*level) && !std::exchange(limitMarked, true);
      entry->open = CanFight(*level);
      if (entry->open) entry->newIdx = int(chapterPage.arr.size());
    }
    entry->conf = level;
    entry->passIdx = int(passes.size());
    if (entry->open) mCurrentLockMaxChapter = std::max(mCurrentLockMaxChapter, level->Id);
    chapterPage.arr.push_back(entry);
  }
  return true;
}

bool CopyPanel::CheckValidateCopyID(int64_t copyID) const {
  PATCHABLE(this, copyID);
  return ChapterData::GetCopyDataByID(copyID);
}

// The result is null when there is no page; a page without entries still gives a pointer, so
// AddNewChapter takes it as present.
const std::vector<Own<CopyData>>* CopyPanel::Contains(const Nullable<Pages>& arr, int64_t id) const {
  PATCHABLE(this, arr, id);
  CopyKindItemData* found = LastWhere(arr, &CopyKindItemData::kind, id);
  return found ? &found->arr : nullptr;
}

void CopyPanel::CheckExtraLevel(const Pages& chapterList) {
  PATCHABLE(this, chapterList);
  for (size_t i = 0; i < chapterList.size(); ++i) {  // it grows on the way
    // The page is held by its own pointer, since adding a chapter can move the elements of this
    // very list.
    Own<CopyKindItemData> chapterPage = chapterList[i];
    Own<ChapterItem> chapter = ShareOwnership(MainChapterData::GetChapterByID(chapterPage->kind));
    if (chapter && int(chapterPage->arr.size()) >= ChapterData::GetCopyLevelCount(chapterPage->kind))
      ParseExtraLevel(chapter->NextLevel);
  }
}

void CopyPanel::ParseExtraLevel(const std::string& nextlevelstr) {
  PATCHABLE(this, nextlevelstr);
  // "70102000,0" asks for chapter 70102000 with 70102001 as its first level, and the 0 is skipped.
  for (int chapter : ReadDelimited<std::vector<int>>(nextlevelstr, ","))
    if (chapter != 0) AddNewChapter(chapter, chapter + 1, true);
}

void CopyPanel::AddNewChapter(int kind, int levelId, bool needCheck) {
  PATCHABLE(this, kind, levelId, needCheck);
  if (Contains(parseLevelList, kind)) return;
  Own<CopyItem> first = ShareOwnership(ChapterData::GetCopyDataByID(levelId));
  // The chapter is added only if its first level is in the table and, when needCheck is set, can
  // be fought.
  if (first && (!needCheck || CanFight(*first))) AddPage(kind);
}

bool CopyPanel::CheckRoleLv(const CopyItem& levelData) const {
  PATCHABLE(this, levelData);
  return Ref(UnitObjectManager::Role())->Level >= levelData.LevelLimit;
}

bool CopyPanel::CheckPreLevelIds(const CopyItem& levelData) const {
  PATCHABLE(this, levelData);
  auto isAmong = [](const std::optional<Passes>& passes, int64_t level) {
    return passes && FirstWhere(*passes, &SeverCopyItem::copyId, level);
  };
  // Each level named must have a pass, be it in the normal or the hard list; one missing is enough
  // to refuse. A list that isn't there counts as having no passes.
  for (int level : ReadDelimited<std::vector<int>>(levelData.Unlocklevel, ","))
    if (!isAmong(copyNormal, level) && !isAmong(copyHard, level)) return false;
  return true;
}

bool CopyPanel::CanFight(const CopyItem& levelData) const {
  PATCHABLE(this, levelData);
  return CheckPreLevelIds(levelData) && CheckRoleLv(levelData);
}

int CopyPanel::GetPage(int kind) {
  PATCHABLE(this, kind);
  for (int i = int(OpenPages().size()) - 1; i >= 0; --i)
    if (OpenPages()[i]->kind == kind) return i;
  // A chapter that isn't open yet gets a page as well, so that it can be looked at; its index is
  // then the last one.
  CompletePage(*AddPage(kind));
  return int(OpenPages().size()) - 1;
}

// The map gets a copy of the page.
void CopyPanel::SetCurrentChapterData() {
  PATCHABLE(this);
  // Without a selected chapter the last page is shown. The lower bound of 0 turns the -1 of an
  // empty list into an index that the next line rejects.
  page = std::max(0, inCopyID != 0 ? GetPage(inCopyID) : int(parseLevelList.size()) - 1);
  if (page >= int(parseLevelList.size())) return;
  auto shown = Make<CopyKindItemData>(*parseLevelList[page]);
  // The first copy still shares its entries with the panel's page, so the entries are copied too.
  for (Own<CopyData>& entry : shown->arr) entry = Make<CopyData>(*entry);
  mLevelCellRenderer->SetData(shown);
}

}  // namespace game
