#pragma once

#include "engine/core/Nullable.h"
#include "features/dungeons/chapters/ChapterRows.h"
#include "features/dungeons/chapters/CopyZhangJieItemRender.h"
#include "resources/LoadRequest.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class RectTransform;
class SceneObject;
}  // namespace engine

namespace game {

class CopyItem;
class PrefabsCollector;
class SubLevelCellRender;

// For scripts to keep the area of the hard copies in.
class ElitePaneClass : public Object {
 public:
  Ref<SceneObject> mElitePanelObj;
};

// The copies of the story: a row of chapter cards with the map of one unfolded among them, and a tab for the
// hard copies, which scripts fill.
class CopyPanel : public IView {
 public:
  using Passes = std::vector<Own<SeverCopyItem>>;
  using Pages = std::vector<Own<CopyKindItemData>>;

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnSortOrder() override;
  void OnHide() override;
  void OnDestroy() override;
  void on_record_add_row(const std::string& name, int row, int rows) override;
  void on_record_grid(const std::string& name, int count) override;
  void on_record_single_grid(const std::string& name, int row, int column) override;
  void on_record_clear(const std::string& name) override;

  void GetServerData();
  void GetCopyPanelDataList(const Passes& slevelList);

 private:
  OPEN_TO_SCRIPTS;

  void ReadOpeningParameter();
  void LockHardTab();
  void ReadChests();
  void OnClikcType1(SceneObject* go);
  void OnClikcType2(SceneObject* go);
  void onElitePanelObjItemComplete(const Own<Object>& o, const Value& obj);
  void updateAllTable(const std::string& name);
  void OnZhangJieGetStateEvent();

  // Which chapters and levels are open (CopyPanelPages.cpp).
  bool CheckValidateCopyID(int64_t copyID) const;
  const std::vector<Own<CopyData>>* Contains(const Nullable<Pages>& arr, int64_t id) const;
  void CheckExtraLevel(const Pages& chapterList);
  void ParseExtraLevel(const std::string& nextlevelstr);
  void AddNewChapter(int kind, int levelId, bool needCheck);
  bool CheckRoleLv(const CopyItem& levelData) const;
  bool CheckPreLevelIds(const CopyItem& levelData) const;
  bool CanFight(const CopyItem& levelData) const;
  int GetPage(int kind);
  HIDDEN Pages& OpenPages();
  HIDDEN Own<CopyKindItemData> AddPage(int64_t chapter);
  HIDDEN Own<CopyData> NewEntry(int64_t level) const;
  HIDDEN bool CompletePage(CopyKindItemData& chapterPage);
  void SetCurrentChapterData();

  // The row of cards (CopyPanelRow.cpp).
  void SetZhangJieInfo(bool isStart);
  Own<ChestItem> CurrentMianChapterChestData(const std::vector<Own<ChestItem>>& chests, int64_t kind) const;
  int GetCurrentStar(int64_t mainChapterId) const;
  void LayOutAfterSlideIn(const ValueList& args);
  void OnMainChapterClickEvent(const Value& card);
  HIDDEN int LayOutRow(int64_t unfolded);
  HIDDEN float CardX(int position) const;

  Ref<RectTransform> WIDGET(mZhangJieItemObj, "content/CC/Frame/zhangJieScroll/zhangJieItemObj");
  Ref<RectTransform> WIDGET(mZhangJieContent, "content/CC/Frame/zhangJieScroll/ViewportH/Content");
  Ref<PrefabsCollector> WIDGET(mPrefabsCollector, "");
  int mCheckCopyId = 0;  // the level asked for
  int inCopyID = 0;      // the selected chapter
  std::vector<Own<ChestItem>> chestData;
  Ref<SceneObject> mCopyItemObj;          // the map
  Nullable<Passes> copyNormal, copyHard;  // from the first look at the normal tab on, at each show
  int mCurrentLockMaxMainChapter = 0;     // the highest open chapter
  Nullable<Pages> parseLevelList;
  int64_t mCurrentLockMaxChapter = 0;  // the highest open level
  int page = 0;
  Ref<SubLevelCellRender> mLevelCellRenderer;
  std::vector<Own<CopyZhangJieItemRender>> mZhangJieClassTab;
  Ref<Image> WIDGET(mType1Btn, "content/CC/btnContent/formwork1");
  Ref<Image> WIDGET(mType2Btn, "content/CC/btnContent/formwork2");
  Ref<RectTransform> WIDGET(mFrameObj, "content/CC/Frame");
  Ref<Image> WIDGET(mType1OpenIma, "content/CC/btnContent/formwork1/Open");
  Ref<Image> WIDGET(mType2OpenIma, "content/CC/btnContent/formwork2/Open");
  Ref<Image> WIDGET(mType1LockIma, "content/CC/btnContent/formwork1/Unlock");
  Ref<Image> WIDGET(mType2LockIma, "content/CC/btnContent/formwork2/Unlock");
  bool mType2State = false;  // the hard tab is locked
  Value mType2Level;
  Ref<SceneObject> mElitePanelObj;
  Ref<RectTransform> WIDGET(btnContent, "content/CC/btnContent");
  int mCheckTab = 0;
  int mZhangItemWidth = 340;
  HIDDEN LoadRequest mEliteLoad;
  bool mEnded = false;

  static constexpr const char* kLayoutTimer = "copyShowMainChapter";
};

}  // namespace game
