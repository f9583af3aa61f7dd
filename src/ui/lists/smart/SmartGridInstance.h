#pragma once

#include <optional>
#include "app/events/Callbacks.h"
#include "app/timing/AsyncOperator.h"
#include "engine/core/Nullable.h"
#include "engine/core/ValueConversion.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace game {

class SmartGridEx;

// Fills a SmartGridEx with cells of one template, gives each a renderer and shows a list of records in them.
// A panel makes one with SmartGridUtil::create, and calls destroy when it closes. What is asked of it before
// the template has come is done then, the latest request of each kind.
class UNPATCHABLE SmartGridInstance : public Object {
 public:
  using MakeRenderer = Delegate<Own<SmartCustomGridItem>(SceneObject* cell, SceneObject* grid)>;

  // The template is an object, or the name of one in the folder of the cells' templates.
  SmartGridInstance(const MakeRenderer& makeRenderer, SmartGridEx& grid, int nCount, const Value& oPrefabName,
                    const VoidDelegate& funccallback, const VoidDelegate& funcfirstSetDataCall);

  // Keeps a copy of the list, and hides the grid while it is empty. From the second time that `bfixed` is
  // true, the cells aren't laid out anew.
  void setData(const Nullable<ValueList>& data, std::optional<bool> bfixed);
  template <class TData>
  HIDDEN void setData(const std::vector<TData>& data, std::optional<bool> bfixed) {
    ValueList records;
    for (const TData& record : data) records.push_back(ToValue(record));
    setData(Nullable<ValueList>(std::move(records)), bfixed);
  }
  std::optional<ValueList> getData() const;
  void updateData();

  // Positions count from 1.
  void setOneData(int index, const Value& data);  // shown by the next updateData
  void select(bool status);
  void selectItem(int index, bool status);  // of the renderers, not of the records
  void scrollTo(int index);
  void updateScroll(const VoidDelegate& scrolled);

  const std::vector<Own<SmartCustomGridItem>>& getRenderers() const;
  template <class TRenderer>
  HIDDEN std::vector<TRenderer*> getRenderers() const {
    std::vector<TRenderer*> renderers;
    for (const auto& renderer : itemRenderCtrls) renderers.push_back(&dynamic_cast<TRenderer&>(*renderer));
    return renderers;
  }
  void destroy();

 private:
  OPEN_TO_SCRIPTS;

  void LoadTemplate(const Value& param);
  void OnTemplateLoaded(const Own<Object>& o, const Value& obj);
  void init();
  void initGridItems();
  Own<SmartCustomGridItem> createItem(SceneObject& cell, SceneObject& grid, ArrangeType type);
  void OnCellBound(SceneObject* cell, int wrapIndex, int realIndex);
  void updateRendererData(SceneObject* cell, const Value& data);
  void updateAllStatua();

  MakeRenderer mMakeRenderer;
  Ref<SmartGridEx> gridex;
  int count;
  VoidDelegate callback;          // the cells are there
  VoidDelegate firstSetDataCall;  // the data that waited for them is shown
  VoidDelegate call;              // only kept
  std::vector<Own<SmartCustomGridItem>> itemRenderCtrls;
  Ref<SceneObject> templateObject;
  std::string templateName;
  bool inited = false;
  Own<AsyncOperator> async;
  Nullable<ValueList> itemData;
  bool isFixed = false;

  // The requests that wait for the cells.
  bool selectAllDirty = false, selectAllStatus = false;
  bool selectItemDirty = false, selectItemStatus = false;
  int selectItemIndex = 0;
  bool setDataDirty = false;
  Nullable<ValueList> dataList;
  std::optional<bool> datafixed = false;
  bool updateDirty = false;
  bool scrollDirty = false;
  int scrollIndex = 0;
};

}  // namespace game
