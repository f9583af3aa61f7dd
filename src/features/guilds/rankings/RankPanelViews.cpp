/*
 * Switches the panel from one rank list to another and fills it with rows. CheckIsSendMessage
 * starts a switch: the record name picks the mode, with or without models of the first three, and
 * then the header, the player's own row and the grid are shown or made. Templates load in the
 * background, so the steps that need one run again from its completion handler. What has been made
 * is kept and shown again on a later visit. Rows come in through separate setters, which find
 * their target by currentRankType; types count from 1, vector slots from 0.
 */
#include "features/guilds/rankings/RankPanel.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "features/character/CreateRoleData.h"
#include "features/character/stage/UI3DScene.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "features/guilds/rankings/RankGoodsCells.h"
#include "features/guilds/rankings/cells/RankGroupCells.h"
#include "features/guilds/rankings/cells/RankHoldingCells.h"
#include "features/guilds/rankings/cells/RankPlayerCells.h"
#include "features/guilds/rankings/tabs/RankBtnData.h"
#include "features/partners/PartnerData.h"
#include "resources/ResourcesDefine.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/panels/PanelSteps.h"

namespace game {

namespace {

// Pointers to members let one piece of code reach the numbered fields of both tables, instead of a
// switch over the types.
struct RankType {
  Own<SmartGridInstance> SmartControllerTypeTable::*grid;
  Own<SmartCustomGridItem> MyRankItemInfoTable::*ownRow;
  Own<SmartCustomGridItem> (*makeCell)(SceneObject* cell, SceneObject* grid);
};

// Position decides, not the number: type 3 is looked up as kRankTypes[2]. RankTypes.def therefore
// has to list its types from 1 upwards without a gap.
constexpr RankType kRankTypes[] = {
#define RANK_TYPE(number, Cell)                                                                          \
  {&SmartControllerTypeTable::smartControllerClass##number, &MyRankItemInfoTable::itemInfoClass##number, \
   [](SceneObject* cell, SceneObject* grid) -> Own<SmartCustomGridItem> { return Make<Cell>(cell, grid); }},
#include "features/guilds/rankings/RankTypes.def"
};

const RankType* FindRankType(int number) {
  // The lower bound matters for 0, which would pass the upper test and read the entry before the
  // first.
  return number >= 1 && size_t(number) <= std::size(kRankTypes) ? &kRankTypes[number - 1] : nullptr;
}

template <class Widget>
Ref<Widget> OfRankType(const std::vector<Ref<Widget>>& widgets, int type) {
  // Subtracting in 64 bits keeps the lowest int from overflowing.
  return EntryAt(widgets, int64_t(type) - 1).value_or(nullptr);
}

// A partner the player has transformed into takes precedence over the player's own looks.
// Otherwise a row without a model gets a default one, which is written back into the row itself,
// so whoever shares the row sees the change.
Own<ModelLoaderData> ModelOfRankedPlayer(RankSeverItemData& row) {
  constexpr int kPlayerModel = 1, kPartnerModel = 3, kJobs = 4, kClothesOfJob = 4;
  Own<ModelLoaderData> model = Make<ModelLoaderData>();
  if (row.CurrTransPartner != 0) {
    model->modelId = FieldOr(PartnerData::GetPartner(row.CurrTransPartner), &PartnerItem::PHBmodel);
    model->suffix = "";
    model->modelType = kPartnerModel;
    return model;
  }
  if (row.Resource.empty()) {
    row.Resource = CreateRoleData::GetPlayerModel(row.job, row.sex);
    // The default clothing is the first of four per job: job 1 gets 1, job 3 gets 1 + 2 * 4 = 9.
    // For a job outside 1 to 4 the clothing stays as it came.
    if (row.job >= 1 && row.job <= kJobs) row.clothing = 1 + (row.job - 1) * kClothesOfJob;
  }
  model->modelId = row.Resource;
  model->suffix = "BG";
  model->modelType = kPlayerModel;
  model->fashionID = row.clothing;
  model->fashionParts = row.tailor;
  model->jewelryParts = row.jewelry;
  model->weaponId = row.WeaponClothing;
  return model;
}

void LoadRankTemplate(const std::string& name, const LoadComplete& arrived) {
  LoadUITemplate(ResourcesDefine::mUIItemPath + name, arrived, false);
}

}  // namespace

// Has to run before a list is chosen, since the other methods index these vectors. In the layout
// without models just type 4 gets a list, in slot 3; slots 0 to 2 stay null, which is why users of
// the vectors test for null.
void RankPanel::FindLists() {
  constexpr int kGuilds = 4;
  mItemGridTable.assign(kGuilds, nullptr);
  mItemInfoTableObj.assign(kGuilds, nullptr);
  mItemGridTable2.assign(std::size(kRankTypes), nullptr);
  mItemInfoTableObj2.assign(std::size(kRankTypes), nullptr);
  // Type 4 gives the view scrViewContent/4 and the grid scrViewContent/4/GViewport/4.
  auto find = [](const Transform& layout, int type, auto& grids, auto& views) {
    views[type - 1] = Widgets::At<ScrollRect>(&layout, fmt::format("scrViewContent/{}", type));
    grids[type - 1] =
        Widgets::At<SmartGridEx>(&layout, fmt::format("scrViewContent/{0}/GViewport/{0}", type));
  };
  find(*mRoleRankContent, kGuilds, mItemGridTable, mItemInfoTableObj);
  for (int type = 1; type <= int(std::size(kRankTypes)); ++type)
    find(*mRoleRankContent2, type, mItemGridTable2, mItemInfoTableObj2);
  // Both layouts stay hidden until InitModelTypeInfo shows the one that the chosen list needs.
  Activate(*mRoleRankContent, false);
  Activate(*mRoleRankContent2, false);
}

// Any mode other than 1 counts as plain. The answer is valid once InitModelTypeInfo has set the
// mode for the current list.
bool RankPanel::ShowsModels() const {
  return currentRankModeType == 1;
}

Ref<SmartGridEx> RankPanel::CurrentGrid() const {
  return OfRankType(ShowsModels() ? mItemGridTable2 : mItemGridTable, currentRankType);
}

// Expects currentRankType to belong to the same list already, as it is read here but not set. The
// name is stored first because InitModelTypeInfo looks the mode up by it.
void RankPanel::CheckIsSendMessage(const std::string& recordName) {
  PATCHABLE(this, recordName);
  mMyInfoRecordName = recordName;
  // What an earlier choice still loads would be taken for this one's.
  for (LoadRequest* load : {&mPodiumLoad, &mHeaderLoad, &mOwnRowLoad}) load->Cancel();
  InitModelTypeInfo();
  mModeTypeRank3Tab.clear();  // the former list's
  // With the rows just cleared, this takes the former models off the stage and hides the three
  // places until new rows arrive.
  if (mModeTypeRender) ShowFirstThree();
  InitPreferObj();
}

// The mode is set before anything else, since ShowsModels reads it for the choice of layout and
// block.
void RankPanel::InitModelTypeInfo() {
  PATCHABLE(this);
  currentRankModeType = RankBtnData::ByRecordGetShowType(mMyInfoRecordName);
  Activate(*mRoleRankContent, !ShowsModels());
  Activate(*mRoleRankContent2, ShowsModels());
  if (!ShowsModels()) {
    if (mModeTypeRender) mModeTypeRender->preferObj->SetActive(false);
    return;
  }
  const std::string kind =
      FieldOr(FirstWhere(RankDataProvider::ModeTypeE(), &RecordToModel::record_name, mMyInfoRecordName),
              &RecordToModel::modeType);
  if (kind.empty()) return;
  // While a new kind is loading, mModeTypeRender still points to the former block, which
  // IsHaveOnModeType has hidden by then.
  if (const Own<RecordToModel> made = IsHaveOnModeType(kind)) {
    mModeTypeRender = made;
  } else {
    LoadRankTemplate(kind, mPodiumLoad.Newest(this, &RankPanel::onLoaderModeTypeComplete));
  }
}

// More than a query: it also shows the block of this kind and hides the others. Null means that
// the kind has not been loaded yet. The loop runs over a copy, so a change to the list during
// SetActive cannot upset it.
Own<RecordToModel> RankPanel::IsHaveOnModeType(const std::string& modeType) {
  PATCHABLE(this, modeType);
  for (const Own<RecordToModel>& block : std::vector(mModeTypePrefer))
    block->preferObj->SetActive(block->preferName == modeType);
  return Own(FirstWhere(mModeTypePrefer, &RecordToModel::preferName, modeType));
}

void RankPanel::onLoaderModeTypeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* copy = CopyUnder(o.Get(), *mFrameContent);
  if (!copy) return;
  RectOf(*copy).SetAnchoredPosition({0, 0});
  const Own<RecordToModel> block = mModeTypeRender = Make<RecordToModel>();
  block->preferObj = copy;
  // The copy's name is the key under which IsHaveOnModeType finds the block again, so it has to
  // equal the mode type that was asked for. It also picks the renderer; with an unknown name the
  // block has none, and just the models appear.
  const std::string& kind = block->preferName = copy->Name();
  if (kind == RecordToModel::kPlayers)
    block->modeTypeRender1 = Make<RankModeType1ItemRenderer>(*copy, *mUiscene);
  if (kind == RecordToModel::kEquipment)
    block->modeTypeRender2 = Make<RankModeType2ItemRenderer>(*copy, *mUiscene);
  if (kind == RecordToModel::kPartners)
    block->modeTypeRender3 = Make<RankModeType3ItemRenderer>(*copy, *mUiscene);
  // Rows may have come before the template. SetModeTypeRenderData has then merely kept them, and
  // they are shown here.
  ShowFirstThree();
  mModeTypePrefer.push_back(block);
}

void RankPanel::InitPreferObj() {
  PATCHABLE(this);
  const std::vector<Ref<ScrollRect>> views = ShowsModels() ? mItemInfoTableObj2 : mItemInfoTableObj;
  // Slot 3 holds type 4, hence the + 1.
  for (size_t i = 0; i < views.size(); ++i)
    if (views[i]) Activate(*views[i], int(i) + 1 == currentRankType);

  for (const Own<TopInfoItem>& header : std::vector(mTopInfoTable)) header->preferObj->SetActive(false);
  if (const auto* header = FirstWhere(mTopInfoTable, &TopInfoItem::currentRankType, currentRankType))
    header->preferObj->SetActive(true);
  // Asked for even if the header is kept already; AddElement then returns null and nothing is
  // added.
  LoadRankTemplate(fmt::format("RankTopDecs_{}", currentRankType),
                   mHeaderLoad.Newest(this, &RankPanel::onLoaderTopInfoComplete));

  for (const Own<TopInfoItem>& ownRow : std::vector(mItemInfoTable)) ownRow->preferObj->SetActive(false);
  // On the first visit of a type the last two steps wait for the template, and
  // onLoaderItemInfoComplete takes them instead. InitClassInfo can do nothing without the own
  // row's element.
  if (!FirstWhere(mItemInfoTable, &TopInfoItem::currentRankType, currentRankType))
    return LoadRankTemplate(fmt::format("RankItemInfo_{}", currentRankType),
                            mOwnRowLoad.Newest(this, &RankPanel::onLoaderItemInfoComplete));
  InitClassInfo();
  AysCheckIsSendMessage();
}

// Null without a template, and when there is an element of it already.
TopInfoItem* RankPanel::AddElement(std::vector<Own<TopInfoItem>>& elements, const Own<Object>& asset,
                                   Transform& parent, const Vector2& place) {
  const auto* original = dynamic_cast<SceneObject*>(asset.Get());
  if (!original || FirstWhere(elements, &TopInfoItem::preferName, original->Name())) return nullptr;
  const Own<TopInfoItem> element = Make<TopInfoItem>();
  // Right because CheckIsSendMessage cancels the loads of an earlier choice. A late template would
  // otherwise be filed under the new type, and later lookups by type would find the wrong element.
  element->currentRankType = currentRankType;
  element->preferName = original->Name();
  element->preferObj = CopyUnder(original, parent);
  RectOf(*element->preferObj).SetAnchoredPosition(place);
  // Points to the element and not to its slot, so it stays good when the vector grows.
  return elements.emplace_back(element).Get();
}

void RankPanel::onLoaderTopInfoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  constexpr Vector2 kBesideModels{280, 0}, kPlain{0, 0};
  if (TopInfoItem* header = AddElement(mTopInfoTable, o, ShowsModels() ? *mTopInfoContent2 : *mTopInfoContent,
                                       ShowsModels() ? kBesideModels : kPlain))
    header->preferObj->SetActive(true);
}

void RankPanel::onLoaderItemInfoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  constexpr Vector2 kBesideModels{330, -170}, kPlain{85, -170};
  TopInfoItem* ownRow = AddElement(mItemInfoTable, o, ShowsModels() ? *mItemInfoContent2 : *mItemInfoContent1,
                                   ShowsModels() ? kBesideModels : kPlain);
  if (!ownRow) return;
  // Hidden until GetcurrentItemInfoClass has the player's data for it.
  ownRow->preferObj->SetActive(false);
  InitClassInfo();
  AysCheckIsSendMessage();
}

// Makes the grid and the own row's cell on the first visit of a type and reuses them afterwards.
// The current... fields refer to the whole tables; the setters pick the type's entry from them.
void RankPanel::InitClassInfo() {
  PATCHABLE(this);
  const RankType* type = FindRankType(currentRankType);
  const TopInfoItem* ownRow = FirstWhere(mItemInfoTable, &TopInfoItem::currentRankType, currentRankType);
  const Ref<SmartGridEx> grid = CurrentGrid();
  if (!type || !ownRow || !grid) return;
  const Ref<SceneObject> element = ownRow->preferObj;
  const Own<SmartControllerTypeTable> grids = currentSmartController = smartControllerTypeTable;
  const Own<MyRankItemInfoTable> ownRows = currentItemInfoClass = myRankItemInfoTable;
  if (!((*grids).*type->grid))
    (*grids).*type->grid =
        SmartGridUtil::create(type->makeCell, *grid, kCellsOfGrid, ToValue(element), {}, {});
  // The same factory makes the grid's cells and this one, which belongs to no grid.
  if (!((*ownRows).*type->ownRow)) (*ownRows).*type->ownRow = type->makeCell(element.Get(), nullptr);
}

void RankPanel::InitPostion() {
  PATCHABLE(this);
  const Ref<SmartGridEx> grid = CurrentGrid();
  if (!grid) return;
  // Stopped before the content goes back to its start, or leftover scrolling could carry it away
  // again. The view is used untested: FindLists fills the same slot for view and grid.
  OfRankType(ShowsModels() ? mItemInfoTableObj2 : mItemInfoTableObj, currentRankType)->StopMovement();
  RectOf(grid->GetSceneObject()).SetAnchoredPosition({0, 0});
  grid->SetEnabled(true);
}

// Rows that arrive before InitClassInfo has made this type's grid are dropped, so they should be
// requested after it.
void RankPanel::GetCurrentSmartToSetData(const Nullable<RankRows>& rows) {
  PATCHABLE(this, rows);
  const RankType* type = FindRankType(currentRankType);
  const Own<SmartGridInstance> grid =
      type && currentSmartController ? (*currentSmartController).*type->grid : nullptr;
  if (!grid) return;
  rows.IsThere() ? grid->setData(rows, true) : grid->setData({}, true);
}

void RankPanel::GetcurrentItemInfoClass(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  const RankType* type = FindRankType(currentRankType);
  if (!type || !currentItemInfoClass) return;
  // The table holds the general cell type, so the cast picks out cells that can show the player's
  // own row; for another kind nothing happens.
  const Own<RankRowCell> cell(dynamic_cast<RankRowCell*>(((*currentItemInfoClass).*type->ownRow).Get()));
  if (!cell) return;
  cell->gameObject->SetActive(true);
  cell->setMyData(row);
}

// Takes its rows from rankItemData, which has to be up to date by then. Of 50 rows the first 3 are
// kept, of 2 both. Without a block they wait for onLoaderModeTypeComplete.
void RankPanel::SetModeTypeRenderData() {
  PATCHABLE(this);
  constexpr size_t kPlaces = 3;
  mModeTypeRank3Tab = rankItemData;
  if (mModeTypeRank3Tab.size() > kPlaces) mModeTypeRank3Tab.resize(kPlaces);
  if (mModeTypeRender) ShowFirstThree();
}

// Needs mModeTypeRender, which is used without a test here; callers check it or have just set it.
void RankPanel::ShowFirstThree() {
  const Own<RecordToModel> block = mModeTypeRender;
  const RankRows first = mModeTypeRank3Tab;
  mModelList.clear();
  for (const Own<RankSeverItemData>& row : first) mModelList.push_back(ModelOfRankedPlayer(*row));
  // Old models go first, so that a list with two rows does not keep the third model of the former
  // one.
  mUiscene->RemoveModels(UI3DScene::kAllSlots);
  mUiscene->LoadModels(mModelList, {});
  if (block->modeTypeRender1) block->modeTypeRender1->setData(first, currentRankType);
  if (block->modeTypeRender2) block->modeTypeRender2->setData(first, currentRankType);
  if (block->modeTypeRender3) block->modeTypeRender3->setData(first, currentRankType);
}

}  // namespace game
