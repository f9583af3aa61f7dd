/*
 * Puts copies of a template into a grid and hands each record to the renderer of the cell that the
 * grid has chosen for it. With an object as the template the cells are built in the constructor;
 * with a name they are built in OnTemplateLoaded, and requests wait in the dirty fields until
 * updateAllStatua replays them. From then on the grid reports a cell to OnCellBound, and
 * updateRendererData finds the renderer by its cell. Callbacks and renderers may call destroy,
 * which clears gridex, so it has to be checked again after them.
 */
#include "ui/lists/smart/SmartGridInstance.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "resources/ResourcesDefine.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/panels/PanelSteps.h"

namespace game {

namespace {

constexpr int kMostGridCells = 10'000;  // far more than any screen shows

}  // namespace

SmartGridInstance::SmartGridInstance(const MakeRenderer& makeRenderer, SmartGridEx& grid, int nCount,
                                     const Value& oPrefabName, const VoidDelegate& funccallback,
                                     const VoidDelegate& funcfirstSetDataCall)
    : mMakeRenderer(makeRenderer),
      gridex(&grid),
      count(nCount),
      callback(funccallback),
      firstSetDataCall(funcfirstSetDataCall) {
  if (count > kMostGridCells)
    throw Error("the grid '{}' can't have {} cells", grid.GetSceneObject().Name(), count);
  if (oPrefabName.GetKind() == Value::Kind::Text) {
    templateName = oPrefabName.AsText();
  } else {
    templateObject = oPrefabName.As<SceneObject*>();
    // This runs callback too, before the constructor has returned and the caller holds the
    // instance.
    init();
  }
  async = AsyncOperator::Retrieve();
  if (!inited) {
    async->SetWaitFrame(1);
    async->Push({this, &SmartGridInstance::LoadTemplate}, {});
  }
  async->Play();
}

void SmartGridInstance::LoadTemplate(const Value&) {
  LoadUITemplate(ResourcesDefine::mUIItemPath + templateName, {this, &SmartGridInstance::OnTemplateLoaded},
                 false);
}

void SmartGridInstance::OnTemplateLoaded(const Own<Object>& o, const Value&) {
  if (!o || !gridex) return;
  Own<SmartGridInstance> kept = ShareOwnership(this);  // a callback may close the panel
  templateObject = dynamic_cast<SceneObject*>(o.Get());
  init();
  updateAllStatua();
}

void SmartGridInstance::init() {
  // Set before callback runs, so that requests made from there are carried out at once instead of
  // waiting.
  inited = true;
  initGridItems();
  gridex->RePosition();
  callback();
  // callback may have called destroy. The handler is attached last, so updates of the grid during
  // the steps above don't reach OnCellBound.
  if (gridex) gridex->onInitializeItem = {this, &SmartGridInstance::OnCellBound};
}

void SmartGridInstance::initGridItems() {
  for (int i = 0; i < count; ++i) {
    SceneObject& cell = SceneObject::Copy(*templateObject, &gridex->GetTransform());
    itemRenderCtrls.push_back(createItem(cell, gridex->GetSceneObject(), gridex->arrangeType));
  }
}

Own<SmartCustomGridItem> SmartGridInstance::createItem(SceneObject& cell, SceneObject& grid,
                                                       ArrangeType type) {
  Own<SmartCustomGridItem> renderer = mMakeRenderer(&cell, &grid);
  Ref<RectTransform> rect = RectTransform::Of(&cell.GetTransform());
  renderer->center = {rect->AnchoredPosition(), 0};
  renderer->size = {rect->SizeDelta(), 0};
  renderer->type = type;
  renderer->Init();
  return renderer;
}

void SmartGridInstance::OnCellBound(SceneObject* cell, int, int realIndex) {
  // The cast turns a negative index into a huge one, so a single comparison rejects both ends. The
  // record is passed as a copy, because the renderer may replace itemData while it handles it.
  if (size_t(realIndex) < itemData.size()) updateRendererData(cell, Value(itemData[size_t(realIndex)]));
}

void SmartGridInstance::updateRendererData(SceneObject* cell, const Value& data) {
  Own<SmartGridInstance> kept = ShareOwnership(this);  // a cell's script may close the panel
  // Counting by index and holding the renderer in an Own keep the loop valid if setData changes
  // the list.
  for (size_t i = 0; i < itemRenderCtrls.size(); ++i)
    if (Own renderer = itemRenderCtrls[i]; renderer->gameObject.Get() == cell) renderer->setData(data);
}

void SmartGridInstance::updateAllStatua() {
  // The data comes first, because ScrollTo takes an index beyond the length for the first: a
  // waiting scrollTo(20) needs its 20 records in place. Selecting one item comes after selecting
  // all and so prevails, whichever was asked for first.
  if (std::exchange(setDataDirty, false)) {
    setData(std::exchange(dataList, {}), datafixed);
    firstSetDataCall();
  }
  if (std::exchange(updateDirty, false)) updateData();
  if (std::exchange(selectAllDirty, false)) select(selectAllStatus);
  if (std::exchange(selectItemDirty, false)) selectItem(selectItemIndex, selectItemStatus);
  if (std::exchange(scrollDirty, false)) scrollTo(scrollIndex);
}

void SmartGridInstance::setData(const Nullable<ValueList>& data, std::optional<bool> bfixed) {
  if (!inited) {
    setDataDirty = true;
    dataList = data;
    datafixed = bfixed;
    return;
  }
  SmartGridEx* grid = gridex.Get();
  if (!grid) return;
  // Stored before SetLength, which may already update cells and so make OnCellBound read the list.
  itemData = data;
  int length = int(data.size());
  bool staysFixed = isFixed && bfixed.value_or(false);
  isFixed = bfixed.value_or(isFixed);
  ShowSafely(*grid, length > 0);
  grid->SetLength(length);
  if (!staysFixed) grid->RePosition();
  grid->ForceUpdateData();
}

std::optional<ValueList> SmartGridInstance::getData() const {
  return itemData;
}

void SmartGridInstance::setOneData(int index, const Value& data) {
  if (index >= 1 && size_t(index) <= itemData.size()) itemData[size_t(index - 1)] = data;
}

void SmartGridInstance::updateData() {
  updateDirty = !inited;
  if (inited && gridex) gridex->ForceUpdateData();
}

void SmartGridInstance::select(bool status) {
  if (!inited) {
    selectAllDirty = true;
    selectAllStatus = status;
    return;
  }
  // Loops over a copy, as a renderer's select may change the original list.
  for (const Own<SmartCustomGridItem>& renderer : std::vector(itemRenderCtrls)) renderer->select(status);
}

void SmartGridInstance::selectItem(int index, bool status) {
  if (!inited) {
    selectItemDirty = true;
    selectItemIndex = index;
    selectItemStatus = status;
  } else if (index >= 1 && size_t(index) <= itemRenderCtrls.size()) {
    Own(itemRenderCtrls[size_t(index - 1)])->select(status);
  }
}

void SmartGridInstance::scrollTo(int index) {
  if (!inited) {
    scrollDirty = true;
    scrollIndex = index;
  } else if (gridex) {
    gridex->ScrollTo(index);
  }
}

void SmartGridInstance::updateScroll(const VoidDelegate& scrolled) {
  call = scrolled;
}

const std::vector<Own<SmartCustomGridItem>>& SmartGridInstance::getRenderers() const {
  return itemRenderCtrls;
}

void SmartGridInstance::destroy() {
  if (async) std::exchange(async, nullptr)->Release();
  // Destroying the cells and detaching the handler both need gridex, so it is cleared only
  // afterwards. A template that arrives later finds it null and builds nothing.
  for (const Own<SmartCustomGridItem>& renderer : itemRenderCtrls)
    if (renderer->gameObject && gridex) gridex->DestroyCell(*renderer->gameObject);
  if (gridex) gridex->onInitializeItem = nullptr;
  call = nullptr;
  gridex = nullptr;
  templateObject = nullptr;
  itemData.Drop();
}

}  // namespace game
