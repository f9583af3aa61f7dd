/*
 * Keeps the players' damage as rows and shows them in a grid with either the damage or the aggro
 * column. A scene damage message replaces the whole list or changes one player; the rows are then
 * sorted, offered to AggroDataProvider and handed to the grid. Each row read from a message also
 * carries the sum over all rows, which has to be corrected in every row when one value changes.
 * The scene's type decides whether the pane appears at all, and its TabVisType which column it
 * has.
 */
#include "app/objects/ScenePart.h"
#include "config/game/GameData.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "resources/PrefabsCollector.h"
#include "session/mirror/GameScene.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/map/MiniMapPanel.h"
#include "ui/map/damage/AggroDataProvider.h"
#include "ui/map/damage/TeamDamageRenderer.h"
#include "ui/widgets/pointer/UGUIButtonScale.h"
#include "units/shared/Surroundings.h"

namespace game {

// The sums of what a server sends may wrap, but not trap.
static int64_t WrappedSum(int64_t a, int64_t b, int64_t less = 0) {
  // Signed overflow is undefined in C++, while unsigned arithmetic wraps modulo 2^64, so the sum
  // is done unsigned and converted back.
  return int64_t(uint64_t(a) + uint64_t(b) - uint64_t(less));
}

// Makes the grid once; later calls return at once. The pane starts hidden, and OnDynamicSwapBtn
// decides whether the scene shows it.
void MiniMapPanel::BuildDamageGrid() {
  constexpr int kCells = 5;
  if (gridIns) return;
  Ref<SceneObject> row = Widgets::At<PrefabsCollector>(&mFrm_BgIma->GetTransform(), "")->prefabs.at(0);
  gridIns = sgridutil.create<TeamDamageRenderer>(*mGrid, kCells, ToValue(row));
  mObjDamageAggro->SetActive(false);
  RaiseEvent("MoreCopyTimeDecsEvent", false);
  gridIns->setData({}, false);
}

void MiniMapPanel::onSceneDamageMsg(VarList& args) {
  PATCHABLE(this, args);
  enum { kWholeList, kOnePlayer };
  // Value 2 is the sub-command. For one player the name and the new damage follow it; any other
  // number than the two known ones merely sorts and shows the present rows again.
  int command = args.GetInt(2);
  if (command == kOnePlayer) updatePlayerDamage(args.GetString(3), args.GetInt(4));
  if (command == kWholeList) ReadDamageList(args);
  ListSort(damageList);
  Nullable rows = damageList;
  // A list that comes back replaces damageList itself, so the next message for one player searches
  // in those rows. If nothing comes back, damageList stays as sorted.
  if (auto shown = AggroDataProvider::AttachAggro2Damage(rows, mToggle_aggro->IsOn()))
    damageList = std::move(*shown);
  if (gridIns) gridIns->setData(damageList, false);
}

void MiniMapPanel::ReadDamageList(const VarList& args) {
  constexpr int kCountAt = 3, kFirstAt = 4, kValuesOfRow = 5;
  // The count sent is limited to the rows that are really there: a message of 14 values that
  // announces 4 rows yields (14 - 4) / 5 = 2. A negative count yields none.
  int rows = std::min(args.GetInt(kCountAt), (args.GetCount() - kFirstAt) / kValuesOfRow);
  int64_t total = 0;
  damageList.clear();
  for (int row = 0, at = kFirstAt; row < rows; ++row, at += kValuesOfRow) {
    DamageItem& item = *damageList.emplace_back(Make<DamageItem>());
    item.uid = args.GetInt64(at);
    item.name = args.GetString(at + 1);
    item.damage = args.GetInt64(at + 2);
    item.bBegin = args.GetInt(at + 3) == 1;
    item.time = args.GetInt(at + 4);
    total = WrappedSum(total, item.damage);
  }
  // Needs its own pass, because the sum is known only after the last row.
  for (const Own<DamageItem>& item : damageList) item->total = total;
}

void MiniMapPanel::onUpdateLogicState(VarList& args) {
  PATCHABLE(this, args);
  // Rows are found by name, and a name that is not in the list changes nothing.
  if (DamageItem* item = FirstWhere(damageList, &DamageItem::name, args.GetString(2)))
    item->bBegin = args.GetInt(3) == 1;
}

void MiniMapPanel::updatePlayerDamage(const std::string& name, int damage) {
  PATCHABLE(this, name, damage);
  if (DamageItem* changed = FirstWhere(damageList, &DamageItem::name, name)) {
    int64_t former = std::exchange(changed->damage, damage);
    // Corrects the sum by the difference instead of adding everything up again. With damages 20
    // and 80, a change from 20 to 30 turns the total 100 into 110 in both rows. An unknown name
    // adds no row.
    for (const Own<DamageItem>& item : damageList) item->total = WrappedSum(item->total, damage, former);
  }
  ListSort(damageList);
}

void MiniMapPanel::ListSort(std::vector<Own<DamageItem>>& sortList) {
  PATCHABLE(this, sortList);
  SortDamageItems(sortList, &DamageItem::damage, true);
}

void MiniMapPanel::sortByType(int type) {
  PATCHABLE(this, type);
  // Any other type leaves the order as it is.
  if (type == 1 || type == 2) SortDamageItems(damageList, &DamageItem::total, type == 2);
}

void MiniMapPanel::OnDynamicSwapBtn(const Value& obj) {
  PATCHABLE(this, obj);
  using enum SceneMode;
  const GameScene* scene = SceneNow();
  if (!scene) return;
  const auto mode = SceneMode(scene->QueryPropInt("SceneType"));
  bool hasList = IsOneOf(mode, {MultiScene, TowerScene, KillStartScene});
  // The setting only has to be there.
  const char* setting = mode == TowerScene ? "TowerDamagePanel" : "MultiDamagePanel";
  // Without the setting it returns before touching anything, so the pane stays as it was, which is
  // hidden after BuildDamageGrid.
  if (hasList && !ReadNumber<int>(GameData::GetGameData(setting))) return;
  Activate(*mBtnSwap, false);
  mObjMiniMap->SetActive(true);
  mObjDamageAggro->SetActive(hasList);
  RaiseEvent("MoreCopyTimeDecsEvent", false);
  // Comes after the pane has been switched on, since SetTabType may hide it again for a scene
  // without a list.
  if (hasList) SetTabType();
}

void MiniMapPanel::SetTabType() {
  PATCHABLE(this);
  enum { kDamageOnly, kNoList };
  const GameScene* scene = SceneNow();
  if (!scene) return;
  // A scene without a row keeps the former TabVisType, which is 0, the damage, at first.
  if (const auto* info = GameData::GetSceneInfo(scene->QueryPropInt("ID"))) TabVisType = info->TabVisType;
  if (TabVisType == kNoList) {
    mObjDamageAggro->SetActive(false);
    RaiseEvent("MoreCopyTimeDecsEvent", false);
    return mObjMiniMap->SetActive(true);
  }
  CurrTabVisType = TabVisType == kDamageOnly;
  Toggle& heading = *(CurrTabVisType ? mToggle_damage : mToggle_aggro);
  // The heading that remains serves as a title, so it neither reacts nor shrinks under a press.
  heading.interactable = false;
  if (auto* press = heading.GetSceneObject().Get<UGUIButtonScale>()) press->SetEnabled(false);
  // Set even when the aggro heading is about to be hidden, because onSceneDamageMsg reads this
  // state to tell AggroDataProvider which column is wanted.
  mToggle_aggro->SetIsOn(!CurrTabVisType);
  Activate(*mToggle_damage, CurrTabVisType);
  Activate(*mToggle_aggro, !CurrTabVisType);
  ShowDamageColumn(CurrTabVisType);
}

void MiniMapPanel::OnClickSwap(SceneObject* go) {
  PATCHABLE(this, go);
  mObjDamageAggro->SetActive(!mObjDamageAggro->IsSelfActive());
  // Read after the flip, so the event carries true when the pane has just been hidden.
  RaiseEvent("MoreCopyTimeDecsEvent", !mObjDamageAggro->IsSelfActive());
}

void MiniMapPanel::OnDamage(SceneObject* go) {
  PATCHABLE(this, go);
  sortByType(1);
  ShowDamageColumn(true);
}

void MiniMapPanel::OnAggro(SceneObject* go) {
  PATCHABLE(this, go);
  sortByType(1);
  ShowDamageColumn(false);
}

void MiniMapPanel::ShowDamageColumn(bool damage) {
  // There is no grid before BuildDamageGrid or after OnDestroy.
  if (!gridIns) return;
  for (TeamDamageRenderer* row : gridIns->getRenderers<TeamDamageRenderer>()) row->ShowColumn(damage);
}

}  // namespace game
