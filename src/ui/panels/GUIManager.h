#pragma once

#include <tsl/ordered_map.h>

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace engine {
class Canvas;
class RectTransform;
}  // namespace engine

namespace game {

class AsyncOperator;
class IView;
class PanelData;

struct UIShowParam {
  Ref<IView> viewInst;
  Ref<PanelData> data;
  Ref<AsyncOperator> ao;  // of a show that was put off
};

// Opens, shows, hides and destroys panels, by name or by id, and keeps them in their layers. A panel is never
// deactivated: it is hidden by moving it beyond what the UI's camera sees. What is asked of a panel that
// doesn't exist does nothing.
class GUIManager : public Component {
 public:
  static inline Ref<GUIManager> Instance;

  int defaultSortIndex = 4000;
  Vector3 orignPos{0};
  Vector3 hidePos{0, 0, 9999};
  // The canvas beside the panels' own and its rectangle, for what follows the world's units.
  Ref<Canvas> ExtendCanvas;
  Ref<RectTransform> ExtendRectTransform;
  std::vector<Ref<IView>> mShowingView;  // in the order in which they were shown
  std::string CurrLoadUIName;
  float mStartCreateTime = 0;
  bool bPreloaded = false;

  void OnCreated() override;
  void OnUpdate();
  void ResumeEvent();

  // It is given the UI's root, and is then the canvas below it that holds the panels.
  READABLE Ref<Transform> Parent() const;
  void SetParent(const Ref<Transform>& root);
  READABLE Ref<Transform> ExtendEffectParent() const;  // of effects over the whole screen
  void ClearExtendEffect();

  bool HasView(const std::string& uiName) const;  // not while it loads
  IView* GetView(const std::string& uiName) const;
  bool InShow(const std::string& uiName) const;
  int GetViewSortOrder(const std::string& viewName) const;  // -1 without the panel
  READABLE const std::vector<Ref<IView>>& ShowingView() const;
  READABLE std::string topUIName() const;  // the last pop-up, or else the highest normal panel
  void AddToShowing(IView* view);
  void RemoveFormShowing(IView* view);
  void RemoveViewCache(IView* view);

  // Opening (GUIManagerOpening.cpp). However often a panel is asked for while it loads, one is made. `flag`
  // has no effect.
  void CreateView(const std::string& uiName, bool flag);
  void LoadUIComplete(const Own<Object>& o, const Value& obj);
  void ShowUIView(const Value& param);  // a UIShowParam; starts the panel, then shows it
  void AddShowView(IView& view);
  void ShowView(const std::string& uiName);  // one that HideView has hidden
  void AddAsyncWaitLoadingPanel(const std::string& uipanelName);
  void RemoveCompletePanel(const std::string& uipaneName);
  // Panels that are to open once the role exists.
  void AddDelayShowView(const std::string& uiName);
  void ShowDelayViews();
  void ClearDelayShowViews();
  // Compile controllers ahead of their use.
  void PreloadUIView();
  void CreateLuaFunction(const std::string& uiName);

  // Closing (GUIManagerClosing.cpp). Destroying also stops a panel that is still on its way.
  void HideView(const std::string& uiName);
  void HideView(IView& view);
  void AddDelayHideView(const std::string& uiName);
  void HideDelayViews();
  void DestroyView(const std::string& uiName);
  void DestroyAllOpenView();  // the hidden ones too; the others destroy only showing ones
  void DestroyAllView();
  void DestoryArenaView();
  void DestoryKillStarView();
  void DestoryAllPopup();
  void DestroyViewWhenSwitchScene();
  void DestroyViewWhenDisConnect();
  void CloseCanDestroyPanel();  // for a cutscene
  void ResetView();             // the same, and their scripts are read anew
  bool DestroyEscCloseView();   // whether there was any

  // Layers and places (GUIManagerLayers.cpp). Each showing panel gets a band of 1000 sorting orders.
  void ChangeViewDepth(IView* view);
  int CompareIndex(IView& a, IView& b) const;
  // These only move panels; they stay shown and updated.
  void SetViewVisible(IView* view, bool showFlag);
  void SetViewPosition(const std::string& viewName, bool hide);
  void SetViewState(const std::string& uiName, bool val);  // shows it, whatever `val` is
  void HideAllPopup();
  void HidePopupPanelExecptSpecify(const std::string& uiName);
  void ShowAllPopup();
  void ShowAllPopupPanel();
  void HideAllExpectTop();
  void ShowAllExpectTop();
  void ShowAllView();
  // These also tell the panel, which stays in the showing list but isn't shown.
  void HideViewPosition(const std::string& uiName);
  void ShowViewPosition(const std::string& uiName, bool flag);
  // The panels that a jump from the item-source panel has left come back when the jump's target closes.
  void CheckGetMethod(const std::string& uiName);
  void GetMehtodHideViewPosition(const std::string& uiName);
  void GetMehtodShowViewPosition(const std::string& uiName);

  // Clearing the screen (GUIManagerClearScreen.cpp). The main screen goes with the first request,
  // "UniqueClearScreen", and comes back when the last is withdrawn, "UniqueRestoreScreen".
  void AddAnimationEvent();
  void AnimationClear();
  void ResetAnimation();
  void OnClearScreenPanel(const Value& obj);    // a panel's name, or nothing
  void OnRestoreScreenPanel(const Value& obj);  // nothing withdraws all requests
  void CheckAddPanelAnima(const Value& arg);
  bool HasOpenView() const;
  void RemoveCloseViews();
  bool IsHaveShowClearPanel() const;
  bool IsSceneCovered() const;  // a panel takes the touches everywhere, or has cleared the screen
  void DelayInvoke();
  void CancelDelayClearScreenPanel();
  // Scripts have an operation called after some seconds of game time.
  void Invoke(const std::string& methodName, float time);
  bool IsInvoking(const std::string& methodName) const;
  void CancelInvoke(const std::string& methodName);

  // These do nothing; scripts call and patch them.
  void SetUIBGVisible(bool value);
  void SetInputAnchorPosition(RectTransform* rect);
  void ShowTargetUI(bool show, const Value& p);
  void ShowPanelAnimation(IView* view);
  void HideAllView();

  // The same by a panel's id (GUIManagerIds.cpp).
  bool HasView(uint16_t uiID) const;
  IView* GetView(uint16_t uiID) const;
  bool InShow(uint16_t uiID) const;
  int GetViewSortOrder(uint16_t uiID) const;
  void CreateView(uint16_t uiID, bool flag);
  void ShowView(uint16_t uiID);
  void AddDelayShowView(uint16_t uiID);
  void HideView(uint16_t uiID);
  void AddDelayHideView(uint16_t uiID);
  void DestroyView(uint16_t uiID);
  void SetViewPosition(uint16_t uiID, bool hide);
  void SetViewState(uint16_t uiID, bool val);
  void HidePopupPanelExecptSpecify(uint16_t uiID);
  void HideViewPosition(uint16_t uiID);
  void ShowViewPosition(uint16_t uiID, bool flag);
  void CheckGetMethod(uint16_t uiID);
  void GetMehtodHideViewPosition(uint16_t uiID);
  void GetMehtodShowViewPosition(uint16_t uiID);

 private:
  OPEN_TO_SCRIPTS;

  using Views = std::vector<Ref<IView>>;
  // Which panels go: by the row, and by the panel too unless it is still loading.
  using Choice = std::function<bool(const std::string& name, const PanelData* row, const IView* view)>;
  struct ScheduledCall : Object {
    std::string operation;
  };

  HIDDEN IView* Created(const std::string& uiName) const;  // whatever a script makes of GetView
  HIDDEN IView* BuildView(const SceneObject& asset, const std::string& uiName, PanelData* row);
  // By the name that the panel has, or that its object has.
  HIDDEN bool DestroyChosen(const Choice& chosen, bool byObject = false);
  HIDDEN Routine CallLater(Ref<ScheduledCall> call, float seconds);

  Ref<Transform> mParent;
  Ref<Transform> mExtendEffectParent;
  Ref<Canvas> mUICanvas;
  tsl::ordered_map<std::string, Ref<IView>> mViewNameDic;  // absent while it loads, and after a failed load
  // The panels between CreateView and their first show.
  HIDDEN std::map<std::string, LoadRequest> mOpening;
  std::unordered_map<std::string, bool> mAsyncLoadingPanel;
  std::vector<std::string> mDelayHideView, mDelayShowView;
  Views mLastPopupShows, mLastExceptTopShows, mLastAllShows;
  Views mSortView, mPopView, mTopView;
  std::string mTopUIName;
  std::unordered_map<std::string, bool> HideViewMap;  // who keeps the screen clear
  Nullable<std::string> mTempViewName;                // the last such panel that was made
  HIDDEN Subscriptions mScreenEvents;
  HIDDEN std::vector<Own<ScheduledCall>> mScheduled;
};

}  // namespace game
