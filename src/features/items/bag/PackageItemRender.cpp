/*
 * Draws one bag cell from the record the panel hands it. InitComponents finds the widgets and
 * builds the frame indices, which has to happen before onsetdata. That method stores the slot
 * number and the item, then either draws an empty, perhaps locked, slot or lets SetItemData look
 * the item up in the catalogue and show its frame, icon, marks and count. Cells are reused for
 * other slots, so each path has to undo what the previous one showed.
 */
#include "features/items/bag/PackageItemRender.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Log.h"
#include "engine/core/math/Nearly.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/ItemData.h"
#include "features/items/bag/ItemIconSetter.h"
#include "features/items/bag/RolePackageData.h"
#include "session/containers/ViewItem.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/lists/slots/SlotRecord.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/gauges/UGUIImageCD.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

PackageItemRender::PackageItemRender() = default;
PackageItemRender::~PackageItemRender() = default;

void PackageItemRender::InitComponents() {
  PATCHABLE(this);
  CSCellRenderer::InitComponents();
  init();
}

void PackageItemRender::init() {
  PATCHABLE(this);
  mWidgets.Find(GetTransform());
  // Clearing first restarts the numbering below, which takes the map's size before each insertion:
  // Common_ItemFrame_A gets 0 and Common_ItemFrame_SS gets 5.
  imageDic.clear();
  for (const char* frame : ItemIconSetter::kFrames) imageDic.emplace(frame, int(imageDic.size()));
}

void PackageItemRender::onsetdata(const CustomGridData& itemData) {
  PATCHABLE(this, itemData);
  GetSceneObject().SetName(itemData.Name);
  data_index = itemData.Index;
  mData = Own(itemData.AppendData ? &itemData.AppendData.As<ViewItem>() : nullptr);
  if (!mData) return ShowEmpty();
  mLockImg->SetEnabled(false);
  GetSceneObject().SetActive(true);
  // Undoes the hiding done by ShowEmpty. SetItemData then hides again what does not suit this
  // item.
  for (Component* part : std::initializer_list<Component*>{&*mCountTex, &*mBindImg, &*mTypeImg, &*mValidImg})
    part->GetSceneObject().SetActive(true);
  SetItemData();
}

void PackageItemRender::ShowEmpty() {
  // Level -1 lies outside the grades and so yields the D frame, index 3.
  int frame = imageDic.at(RolePackageData::GetEquipmentIconDi(-1));
  if (mIconDiImg->SpriteIndex() != frame) mIconDiImg->SetSpriteIndex(frame);
  // Slots count from 1, so with a capacity of 50 slot 50 is open and slot 51 is locked.
  mLockImg->SetEnabled(RolePropQueryMgr::BagGridCap() < data_index);
  for (Component* part : std::initializer_list<Component*>{&*mIconImg, &*mBindImg, &*mCountTex, &*mValidImg})
    ShowSafely(*part, false);
}

void PackageItemRender::SetItemData() {
  PATCHABLE(this);
  // Hidden up front, because only the branch for plain items calls ShowDays; otherwise equipment
  // would keep the text of the item drawn before it.
  if (tianshuText) ShowSafely(*tianshuText, false);
  Own<ViewItem> entry = mData;
  if (!entry) return;
  if (entry->script == "Equipment") {
    if (auto equipment = ShareOwnership(ItemData::GetEquip(entry->itemId))) {
      ShowFrame(RolePackageData::GetEquipmentIconDi(equipment->ColorLevel));
      ShowPictureOrNone(*mIconImg, equipment->Photo);
      ShowSafely(*mTypeImg, false);
      ShowSafely(*mValidImg, false);
    }
  } else if (auto item = ShareOwnership(ItemData::GetItem(entry->itemId))) {
    // Unlike the equipment branch, this lookup knows level 6, which gets the SS frame.
    ShowFrame(RolePackageData::GetNewColorLevel(item->ColorLevel));
    ShowPictureOrNone(*mIconImg, item->Photo);
    ShowDays(*item);
    ShowSafely(*mTypeImg, item->ScriptName == "PartItem" || item->IsClip);
    ShowSafely(*mValidImg, item->ValidItemId > 0);
  }
  ShowSafely(*mIconImg, true);
  ShowSafely(*mCountTex, true);
  ShowSafely(*mBindImg, entry->bindStatus);
  mCountTex->SetContent(GameTools::FormatMoney(entry->amount, false, -1));
}

void PackageItemRender::ShowFrame(const std::string& sprite) {
  // at() throws for a name that is not among kFrames, so a new frame must be added there first.
  mIconDiImg->SetSpriteIndex(imageDic.at(sprite));
}

void PackageItemRender::ShowDays(const ItemDataItem& item) {
  constexpr std::string_view kTimedItem = "UI_Item_026";
  constexpr float kHoursOfDay = 24;
  if (!tianshuText) return;
  bool isTimed = item.ScriptName == kTimedItem;
  ShowSafely(*tianshuText, isTimed);
  if (!isTimed) return;
  std::string hours = item.EffectValue2();
  tianshuText->SetContent(
      hours.empty() ? TextData::GetTextByLua("UI_Item_202")
                    : std::to_string(ToWhole(std::trunc(GameTools::FloatParse(hours) / kHoursOfDay))) +
                          TextData::GetTextByLua("UI_Item_201"));
}

void PackageItemRender::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Log::Information("PackageItemRender.OnPointerClick");
}

GameObjectDelegate PackageItemRender::OnClickItemBtn(SceneObject* game) {
  PATCHABLE(this, game);
  return [](SceneObject*) {};  // one for all cells
}

}  // namespace game
