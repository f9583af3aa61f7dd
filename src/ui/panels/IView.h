#pragma once

#include "app/events/Callbacks.h"
#include "app/events/Subscriptions.h"
#include "app/objects/ChildTypes.h"
#include "engine/scene/SceneObject.h"
#include "net/values/VarList.h"
#include "session/hubs/IDataView.h"
#include "session/hubs/IRecord.h"
#include "session/hubs/ITable.h"
#include "ui/panels/PanelData.h"
#include "ui/panels/ScriptController.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Canvas;
class InputField;
}  // namespace engine

namespace game {

class InlineText;
class PrefabsCollector;
class SmartCustomGrid;
class UGUIImageSlider;
class UGUITweenPosition;
class UI3DScene;

// The component that makes a UI object a panel. The panel manager adds it and makes its life calls, which it
// passes on to its controller script. A panel with a class of its own derives from it, see docs/panels.md.
class IView : public Component, public IDataView, public IRecord, public ITable {
 public:
  using OnTableAddRow =
      Delegate<void(const std::string& tableName, const VarList& args, int iRows, int Cols, int startIndex)>;
  using OnTableSingleChange = Delegate<void(const std::string& tableName, const VarList& args, int iRow,
                                            int Col, int Rows, int Cols, int startIndex)>;
  using OnTableChange = Delegate<void(const std::string& tableName, const VarList& args, int iRow, int Rows,
                                      int Cols, int startIndex)>;
  using OnTableDeleteRow = OnTableChange;
  using OnTableClear = Delegate<void(const std::string& tableName, const VarList& args, int startIndex)>;

  HIDDEN IView();

  // What the manager has made the panel of.
  std::string ViewName;
  Ref<SceneObject> ViewObject;  // absent once the manager has destroyed the panel
  Ref<Transform> ViewTransform;
  Ref<RectTransform> ViewRectTransform;
  READABLE Ref<Canvas> SelfCanvas() const;
  void SetSelfCanvas(const Ref<Canvas>& value);

  // What its row of the panel table says.
  void SetPanelConfig(PanelData* data);
  GUIPopEnum ViewPopEnum = Enum_None;
  float ViewPopDuation = 1;
  int ShowClear = 0;
  int HideRestore = 0;
  int Fixed = 0;
  bool ClosePanelWhenCG = false;
  bool EscClose = false;
  READABLE uint16_t PanelId() const;
  READABLE GUILayerDepth ViewDepth() const;
  void SetViewDepth(GUILayerDepth value);
  READABLE bool Unique() const;
  void SetUnique(bool value);
  READABLE int ViewIndex() const;
  void SetViewIndex(int value);
  READABLE int ViewOrder() const;
  void SetViewOrder(int value);
  void SetViewPopEnum(GUIPopEnum en, float duration);
  GUIPopEnum GetViewPopEnum() const;
  float GetViewPopDuration() const;

  READABLE bool InShow() const;
  void SetInShow(bool value);
  READABLE int SortOrder() const;
  void SetSortOrder(int value);

  // What a panel is to read when it opens, kept under its name until it is replaced or cleared.
  static void SetUIData(const std::string& uiName, const Value& data);
  static void SetUIData(uint16_t uiID, const Value& data);
  static Value GetUIData(const std::string& uiName);
  static Value GetUIData(uint16_t uiID);
  static void ClearUIData(const std::string& uiName);
  static void ClearUIData(uint16_t uiID);
  READABLE Value ViewData() const;
  Value mViewData() const;

  // The life calls. The first three come again when a panel that was moved away is opened anew; its
  // subscriptions have ended by then. OnDestroy comes twice: from the manager, and with the object's end.
  virtual void OnPreView();
  virtual void OnStart(const ValueList& args);
  virtual void RegisterEvent();
  virtual void OnShow();
  virtual void OnSortOrder();
  virtual void OnUpdate();
  virtual void OnPosShow();
  virtual void OnPosHide();
  virtual void OnHide();
  virtual void OnResume();
  virtual void UnRegisterEvent();  // the manager never calls it
  virtual void OnDestroy();
  void OnDestroyed() override;
  Routine DelayShowLuaView();

  // The mirror's notices, for a panel that has registered for them (IViewMirror.cpp).
  void on_create_view(const std::string& view_id, int capacity) override;
  void on_delete_view(const std::string& view_id) override;
  void on_view_property(const std::string& view_id, int count) override;
  void on_view_add(const std::string& view_id, const std::string& obj_index) override;
  void on_view_remove(const std::string& view_id, const std::string& obj_index) override;
  void on_view_object_property(const std::string& view_id, const std::string& obj_index, int count) override;
  void on_view_object_property_change(const std::string& view_id, const std::string& obj_index,
                                      const std::string& name) override;
  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;
  void on_table_add(const std::string& tableName, const VarList& args, int iRows, int Cols,
                    int startIndex) override;
  void on_table_change_single(const std::string& tableName, const VarList& args, int iRow, int Col, int Rows,
                              int Cols, int startIndex) override;
  void on_table_change(const std::string& tableName, const VarList& args, int iRow, int Rows, int Cols,
                       int startIndex) override;
  void on_table_delete(const std::string& tableName, const VarList& args, int iRow, int Rows, int Cols,
                       int startIndex) override;
  void on_table_clear(const std::string& tableName, const VarList& args, int startIndex) override;

  // Children by their paths (IViewFinders.cpp); absent for the empty path and for one that names nothing.
  template <class T>
  Ref<T> GetChild(const std::string& path) const {
    return path.empty() ? nullptr : Widgets::At<T>(ViewTransform.Get(), path);
  }
  Ref<Object> GetChild(const std::string& typeName, const std::string& path) const;
  Ref<SceneObject> GetChildObject(const std::string& path) const;
  // On that child, or the root for the empty path, and on all that is active below it.
  template <class T>
  std::optional<std::vector<T*>> GetChildren(const std::string& path) const {
    return Widgets::AllAt<T>(ViewTransform.Get(), path);
  }
  std::optional<std::vector<Ref<Component>>> GetChildren(const std::string& typeName,
                                                         const std::string& path) const;
#define FINDER(name, Type) Ref<Type> name(const std::string& path) const;
#include "ui/panels/IViewFinders.def"

 protected:
  OPEN_TO_SCRIPTS;

  friend class GUIManager;
  using Name = const std::string&;

  Widgets mWidgets;              // found before the first life call
  Subscriptions mSubscriptions;  // end with the panel at the latest
  ScriptController mController;
  Own<script::Table> mScript;
  Ref<PanelData> mUIConf;
  bool mUseLua = false;

  // The records' notices. A panel's class may take them in place of its script.
  IntDelegate SCRIPT_FUNCTION(mOnRecordTable, "recordtable");
  Delegate<void(Name, int, int)> SCRIPT_FUNCTION(mOnRecordAddRow, "recordaddrow");
  Delegate<void(Name, int)> SCRIPT_FUNCTION(mOnRecordRemoveRow, "recordremoverow");
  Delegate<void(Name, int)> SCRIPT_FUNCTION(mOnRecordBeforeRemoveRow, "recordbeforeremoverow");
  Delegate<void(Name, int)> SCRIPT_FUNCTION(mOnRecordGrid, "recordgrid");
  Delegate<void(Name, int, int)> SCRIPT_FUNCTION(mOnRecordSingleGrid, "recordsinglegrid");
  Delegate<void(Name)> SCRIPT_FUNCTION(mOnRecordClear, "recordclear");

 private:
  static inline std::unordered_map<std::string, Value> mUIData;

  GUILayerDepth mViewDepth = GLD_POPUP;
  bool mUnique = false;
  bool mInShow = false;
  int mViewIndex = -1;
  int mViewOrder = -1;
  Ref<Canvas> mSelfCanvas;
  int mSortOrder = 0;
  bool mOnceShow = true;  // the script isn't updated before its onshow

  VoidDelegate SCRIPT_FUNCTION(mLuaStart, "start");
  IntDelegate SCRIPT_FUNCTION(mLuaStartInt, "startint");
  VoidDelegate SCRIPT_FUNCTION(mLuaUpdate, "update");
  VoidDelegate SCRIPT_FUNCTION(mLuaDestroy, "ondestroy");
  VoidDelegate SCRIPT_FUNCTION(mLuaShow, "onshow");
  VoidDelegate SCRIPT_FUNCTION(mLuaHide, "onhide");
  VoidDelegate SCRIPT_FUNCTION(mLuaResume, "onresume");
  VoidDelegate SCRIPT_FUNCTION(mLuaSortOrder, "sortorder");
  Delegate<void(Name, int)> SCRIPT_FUNCTION(mOnCreateView, "viewcreate");
  Delegate<void(Name)> SCRIPT_FUNCTION(mOnDeleteView, "viewdelete");
  Delegate<void(Name, Name)> SCRIPT_FUNCTION(mOnViewAdd, "viewadd");
  Delegate<void(Name, Name)> SCRIPT_FUNCTION(mOnViewRemove, "viewremove");
  Delegate<void(Name, int)> SCRIPT_FUNCTION(mOnViewProperty, "viewprop");
  Delegate<void(Name, Name, int)> SCRIPT_FUNCTION(mOnViewObjectProperty, "viewobjectprop");
  Delegate<void(Name, Name, Name)> SCRIPT_FUNCTION(mOnViewObjectPropertyChange, "viewobjectpropchange");
  OnTableAddRow SCRIPT_FUNCTION(mOnTableAddRow, "tableaddrow");
  OnTableSingleChange SCRIPT_FUNCTION(mOnTableSingleChange, "tablesinglechange");
  OnTableChange SCRIPT_FUNCTION(mOnTableChange, "tablechange");
  OnTableDeleteRow SCRIPT_FUNCTION(mOnTableDeleteRow, "tabledeleterow");
  OnTableClear SCRIPT_FUNCTION(mOnTableClear, "tableclear");
  VoidDelegate SCRIPT_FUNCTION(mLuaPosShow, "posshow");
  VoidDelegate SCRIPT_FUNCTION(mLuaPosHide, "poshide");
};

}  // namespace game
