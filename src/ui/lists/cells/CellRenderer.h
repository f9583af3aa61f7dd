#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "ui/panels/ScriptController.h"
#include "ui/panels/Widgets.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// A cell of a list or grid whose behaviour is a controller script, the one named after its object followed by
// "Ctrl". Its table gets "self" only after the script has run.
class CellRenderer : public Component {
 public:
  bool mUseLua = true;
  float mInterval = 0.4f;  // seconds after the last press until the presses are counted

  void RegLua();
  void UnRegLua();
  // Where a subclass reads and drops functions of the script that it hasn't declared.
  virtual void SubClassReg();
  virtual void SubClassUnReg();
  virtual void Initialize();  // finds the declared widgets and starts the script
  virtual void Release();     // called early, it makes the script hear "ondestroy" twice

  READABLE bool Select() const;
  void SetSelect(bool value);
  // What the script says, else the rectangle's set size.
  READABLE float Width() const;
  READABLE float Height() const;
  READABLE RectTransform* Rect() const;

  // Absent for the empty path and for one that names nothing.
  template <class T>
  HIDDEN Ref<T> GetChild(const std::string& path) const {
    return path.empty() ? nullptr : Widgets::At<T>(&GetTransform(), path);
  }
  Ref<Object> GetChild(const std::string& typeName, const std::string& path) const;

  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void CountPress();

  HIDDEN Widgets mWidgets;
  HIDDEN ScriptController mController;
  Own<script::Table> mScript;
  bool mSelected = false;
  Ref<RectTransform> mRect;
  double mDownTime = 0;
  int mDownCount = 0;

  VoidDelegate SCRIPT_FUNCTION(mStart, "start");
  VoidDelegate SCRIPT_FUNCTION(mUpdate, "update");
  VoidDelegate SCRIPT_FUNCTION(mDestory, "ondestroy");
  Delegate<void(bool)> SCRIPT_FUNCTION(mSelect, "onselect");
  VoidDelegate SCRIPT_FUNCTION(mEnable, "onenable");
  VoidDelegate SCRIPT_FUNCTION(mDisable, "ondisable");
  IntDelegate SCRIPT_FUNCTION(mClickCount, "clickcount");
  Delegate<float()> SCRIPT_FUNCTION(mGetWidth, "cellwidth");
  Delegate<float()> SCRIPT_FUNCTION(mGetHeight, "cellheight");
};

}  // namespace game
