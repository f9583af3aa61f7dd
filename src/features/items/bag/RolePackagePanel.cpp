/*
 * Runs the bag panel: an endless grid of slots beside a stage with the role's model. OnStart fills
 * the tab lists, creates the cells and loads the model; OnShow refreshes the lists, subscribes to
 * changes and has the grid redraw. Each redraw calls OnInitializeItem, which looks up the item for
 * a slot and passes it to the cell. Bag events go through OnToolBoxCallBack, which updates the
 * lists first and redraws afterwards. OnHide drops the subscriptions, so whatever changes
 * meanwhile has to be read anew on the next show.
 */
#include "features/items/bag/RolePackagePanel.h"

#include "app/tools/GameTools.h"
#include "engine/core/Log.h"
#include "engine/core/Lookup.h"
#include "features/character/stage/ModelLoader.h"
#include "features/character/stage/ModelLoaderData.h"
#include "features/character/stage/UI3DScene.h"
#include "features/items/bag/PackageItemRender.h"
#include "features/items/bag/RolePackageData.h"
#include "features/items/bag/RolePackageGrid.h"
#include "features/partners/PartnerData.h"
#include "session/containers/ViewEventType.h"
#include "session/containers/ViewItem.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

static bool IsSlotListed(int slot) {
  // "All" is enough to search, because items of every tab are listed there too.
  const auto* items = Lookup(RolePackageData::dicToolBox, std::string("All"));
  return items &&
         std::ranges::any_of(*items, [&](const Own<ViewItem>& item) { return item && item->index == slot; });
}

RolePackagePanel::RolePackagePanel() = default;
RolePackagePanel::~RolePackagePanel() = default;

void RolePackagePanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart({});
  Log::Information("RolePackagePanel.OnStart");
  RolePackageData::packageTab = RolePackageData::kTabOfAll;
  RolePackageData::InitPackageData();
  InitPackage();
  LoadModel();
}

void RolePackagePanel::InitPackage() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  mSmartGrid->minIndex = 0;
  // Without a role and its data the range stays 0, and then the loop below adds no cells.
  mSmartGrid->maxIndex = role && role->DataObject() ? RolePackageData::GetPackageMaxCount() : 0;
  mCustomGrid->ClearData();
  // To the grid an empty range is an endless one, so a bag without slots gets no cells.
  Own<CustomGridData> empty = Make<CustomGridData>();
  // Adds only the cells that wrap around, not one for each slot. They share one empty record until
  // SetPackGridData gives each its own.
  for (int i = 0; mSmartGrid->maxIndex > 0 && i < mPackageWrapCount; ++i) mCustomGrid->AddGridItem(empty);
  mCustomGrid->GenerateGridView();
  mSmartGrid->SetEnabled(true);  // lays them out in the next frame
}

void RolePackagePanel::LoadModel() {
  PATCHABLE(this);
  constexpr const char* kStage = "8";
  // The stage must be set up before SetRoleModel loads a model into it.
  mUiscene->Initialize(kStage, nullptr);
  mModelList.clear();
  SetRoleModel(nullptr);
  mUiscene->MoveCameraPos({0.96f, 1, -6.13f});
}

void RolePackagePanel::SetRoleModel(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  Own<ModelLoaderData> model = Make<ModelLoaderData>();
  // A role turned into a partner is shown as that kind of model, without job, clothing or weapon.
  // If the partner is not found, modelId keeps its default.
  if (RolePropQueryMgr::CurrTransPartner() != 0) {
    model->modelType = ModelLoader::kPartner;
    model->suffix = "";
    if (PartnerItem* partner = PartnerData::GetPartner(RolePropQueryMgr::CurrCaptainPartner()))
      model->modelId = partner->model;
  } else {
    model->modelType = ModelLoader::kRole;
    model->modelId = RolePropQueryMgr::Resource();
    model->job = uint8_t(RolePropQueryMgr::Job());
    model->fashionID = RolePropQueryMgr::Clothing();
    model->fashionParts = RolePropQueryMgr::Tailor();
    model->jewelryParts = RolePropQueryMgr::Jewelry();
    model->weaponId = RolePropQueryMgr::WeaponClothing();
    model->suffix = "BG";
  }
  mModelList = {model};
  // Clears the stage first, so that a change of weapon does not leave the former model standing
  // beside the new one.
  mUiscene->RemoveModels(UI3DScene::kAllSlots);
  mUiscene->LoadModels(mModelList, {});
}

void RolePackagePanel::OnShow() {
  PATCHABLE(this);
  Log::Information("RolePackagePanel.OnShow");
  RolePackageData::InitPackageData();  // nobody has told it of changes while the panel was hidden
  IView::OnShow();
  mSubscriptions.Container(RolePackageData::kBagView, {this, &RolePackagePanel::OnToolBoxCallBack}, false,
                           true);
  for (const char* weapon : {"WeaponID", "WeaponClothing"})
    mSubscriptions.RoleProperty(weapon, {this, &RolePackagePanel::SetRoleModel});
  // Empty after OnHide, so the model is loaded again. On the first show LoadModel has already
  // filled the list, which saves a second load.
  if (mModelList.empty()) SetRoleModel(nullptr);
  // Has to be set before the update below, which fills the cells through it.
  mSmartGrid->onInitializeItem = {this, &RolePackagePanel::OnInitializeItem};
  mSmartGrid->ForceUpdateData();
}

void RolePackagePanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
  mModelList.clear();  // its look may change unheard
}

void RolePackagePanel::OnPosShow() {
  PATCHABLE(this);
  IView::OnPosShow();
  // Loads the model again whether or not one is listed, unlike OnShow.
  SetRoleModel(nullptr);
}

void RolePackagePanel::OnToolBoxCallBack(ViewEventType eventType, const std::string& obj_index,
                                         const std::string& name, const std::string& view_id) {
  PATCHABLE(this, eventType, obj_index, name, view_id);
  using enum ViewEventType;
  // Null when the event's index has no item, which is why the first two cases test it.
  ViewItem* item = RolePackageData::GetViewItemData(GameTools::IntParse(obj_index));
  // The item is still in the bag at this point, so its slot and tab can be read to take it off the
  // lists.
  if (eventType == REMOVE_BEFORE && item) {
    RolePackageData::PackageRemoveItem(*item, RolePackageData::packageTab);
  } else if (eventType == ADD && item && !IsSlotListed(item->index)) {
    RolePackageData::PackageAddItem(*item, RolePackageData::packageTab);
  } else if (eventType == ADD || eventType == CREATE || eventType == DELETE) {
    RolePackageData::InitPackageData();  // the server has replaced an item, or the whole bag
  } else if (eventType != CHANGE) {
    return;
  }
  mSmartGrid->ForceUpdateData();
}

void RolePackagePanel::OnInitializeItem(SceneObject* gameObj, int wrapIndex, int realIndex) {
  PATCHABLE(this, gameObj, wrapIndex, realIndex);
  SetPackGridData(wrapIndex, realIndex, gameObj);
}

void RolePackagePanel::SetPackGridData(int wrapIndex, int realIndex, SceneObject* gameObj) {
  PATCHABLE(this, wrapIndex, realIndex, gameObj);
  Own<CustomGridData> record = Make<CustomGridData>();
  // The grid counts from 0, while records and GetPackItemData count from 1: realIndex 0 is slot 1.
  record->Index = realIndex + 1;
  // When the tab has no item at this position, AppendData stays unset, and the cell takes that as
  // an empty slot.
  if (ViewItem* item = RolePackageData::GetPackItemData(record->Index, RolePackageData::packageTab)) {
    record->Name = std::to_string(item->itemId);
    record->AppendData = Own<Object>(item);
  }
  // The cell is drawn directly, and the grid is then given the same record under wrapIndex, the
  // cell's place, while realIndex is the slot's.
  if (auto* cell = gameObj ? gameObj->Get<PackageItemRender>() : nullptr) cell->onsetdata(*record);
  mCustomGrid->UpdataGridItem(wrapIndex, realIndex, record);
}

}  // namespace game
