/*
 * Declares the start-up screen's state and the calls by which the update's driver steers it. The
 * widgets are held with their paths, and OnCreated has to fill them in before the other calls use
 * them. Each callback has one slot, overwritten when its panel is next shown and called from the
 * matching click handler. The label patterns are kept apart from the labels, so that sizes can be
 * filled in again and again.
 */
#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "ui/panels/Widgets.h"
#include "update/UpdateCallbacks.h"

namespace engine {
class RectTransform;
class Slider;
class Text;
}  // namespace engine

namespace game {

// The screen that the player sees until the client has started, laid out in the scene "Updater". It shows
// what it is told, and passes its buttons on; only the low-device notice and the repair act by themselves.
class ConnectResServerManager : public Component {
 public:
  // Raised by Updater, not here; the network error's OK sets it back to 0, its Cancel leaves it.
  int mConnectErrorIndex = 0;  // failures since the player last asked to try again
  bool IsShowLoading = false;

  // With at most two decimals, and no zeros at the end.
  HIDDEN static std::string SizeText(float megabytes);

  void OnCreated() override;
  void OnDestroyed() override;

  // Needs the start-up texts, so InitStrings::Load has to run before it.
  void InitString();
  void InitVersionInfo();

  void ShowConnecting();
  void ShowConnectingText(const std::string& txt);
  void ShowLoading();
  void ShowUpdating(float updateSize, float totalSize);  // in megabytes
  // Takes the share itself, where ShowUpdating works it out from two sizes.
  void ShowUncompressing(float progress);
  void ShowResPrepareing();
  void ResetLoadText();
  void ShowFixBtn();

  void ShowResLoad(const std::string& size, const ResUpdateDelegate& cbLoadOk,
                   const ResUpdateDelegate& cbLoadCancel);
  void ShowNetError(int64_t code, const ResUpdateDelegate& cbNetErrorOk,
                    const ResUpdateDelegate& cbNetErrorCancel);
  void ShowWriteError(int64_t code, const WriteErrorDelegate& cbWriteErrorOk);
  void ShowLowQuality(const ResUpdateDelegate& cbLowQualityOk);
  void ShowForceUpdate(const ForceUpdateDelegate& cbForceUpdateOk, const std::string& path);

  void UpdateComplete();  // hides it
  // After this the screen cannot be shown again, whereas UpdateComplete leaves its objects in
  // place.
  void UnLoad();          // destroys its objects

 private:
  OPEN_TO_SCRIPTS;

  void OnClickNetErrorOk(SceneObject* go);
  void OnClickNetErrorCancel(SceneObject* go);
  void OnClickWriteErrorOk(SceneObject* go);
  void OnClickResLoadOk(SceneObject* go);
  void OnClickResLoadCancel(SceneObject* go);
  void OnClickLowQualityOk(SceneObject* go);
  void OnClickForceUpdateOk(SceneObject* go);
  void OnClickFixBtn(SceneObject* go);
  void OnClickFixOk(SceneObject* go);
  void OnClickFixCancel(SceneObject* go);
  Routine DelayFixAB();
  Routine DelayQuit();

  // The argument combines ScreenGroup bits, as an int because that enum is local to the .cpp.
  void ShowOnly(int groups);
  void ShowBar(float share, const std::string& text, bool withHint);
  void SetLabel(const std::string& path, const std::string& text);

  HIDDEN Widgets mWidgets;
  HIDDEN Subscriptions mSubscriptions;
  // Root of the screen, found by OnCreated; the widget paths and those of SetLabel start from it.
  Ref<Transform> mParentTrans;
  Ref<Transform> WIDGET(mNetErrorTrans, "content/CC/NetError");
  Ref<SceneObject> WIDGET(mNetErrorOk, "content/CC/NetError/OK");
  Ref<SceneObject> WIDGET(mNetErrorCancel, "content/CC/NetError/Cancel");
  Ref<Transform> WIDGET(mWriteErrorTrans, "content/CC/WriteError");
  Ref<SceneObject> WIDGET(mWriteErrorOk, "content/CC/WriteError/OK");
  Ref<Transform> WIDGET(mResLoadTrans, "content/CC/ResLoad");
  Ref<SceneObject> WIDGET(mResLoadOk, "content/CC/ResLoad/OK");
  Ref<SceneObject> WIDGET(mResLoadCancel, "content/CC/ResLoad/Cancel");
  Ref<Text> WIDGET(mResLoadText, "content/CC/ResLoad/SizeText");
  Ref<Transform> WIDGET(mLowQualityTrans, "content/CC/LowQuality");
  Ref<SceneObject> WIDGET(mLowQualityOk, "content/CC/LowQuality/OK");
  Ref<Transform> WIDGET(mForceUpdateTrans, "content/CC/ForceUpdate");
  Ref<SceneObject> WIDGET(mForceUpdateOk, "content/CC/ForceUpdate/OK");
  Ref<SceneObject> WIDGET(mFixPanel, "content/CC/FixError");
  Ref<SceneObject> WIDGET(mFixOkBtn, "content/CC/FixError/OK");
  Ref<SceneObject> WIDGET(mFixCancelBtn, "content/CC/FixError/Cancel");
  Ref<Transform> WIDGET(mLoadingTrans, "content/CB/Loading");
  Ref<Text> WIDGET(mLoadingText, "content/CB/Loading/Text");
  // The same object as the label "CB/Loading/Text1" that InitString fills; ShowBar shows it for
  // downloads only.
  Ref<SceneObject> WIDGET(mLoadingHint, "content/CB/Loading/Text1");
  Ref<Slider> WIDGET(mLoadingSlider, "content/CB/Loading/Slider");
  Ref<SceneObject> WIDGET(mLoadingHandle, "content/CB/Loading/Slider/Handle Slide Area/Handle");
  Ref<SceneObject> WIDGET(mConnecting, "content/CB/ConnectingText");
  Ref<Text> WIDGET(mConnectingLabel, "content/CB/ConnectingText/Text");
  Ref<RectTransform> WIDGET(mHandle, "content/CB/ConnectingText/Handle");
  Ref<Text> WIDGET(mAppVersionLbl, "content/LB/GameVersion");
  Ref<Text> WIDGET(mAppVersionTxt, "content/LB/GameVersion/Text");
  Ref<Text> WIDGET(mResVersionLbl, "content/LB/ResVersion");
  Ref<Text> WIDGET(mResVersionTxt, "content/LB/ResVersion/Text");
  Ref<SceneObject> WIDGET(mFixBtn, "content/RT/FixBtn");

  // These must be set before their buttons can be pressed, since the handlers call them without a
  // test; the Show methods therefore store them before they switch a panel on.
  ResUpdateDelegate mCbErrorOk;
  ResUpdateDelegate mCbErrorCancel;
  WriteErrorDelegate mCbWriteErrorOk;
  ResUpdateDelegate mCbLoadOk;
  ResUpdateDelegate mCbLoadCancel;
  ResUpdateDelegate mCbLowQualityOk;
  ForceUpdateDelegate mCbForceUpdateOk;
  // Address that the forced-update button hands to its callback, kept from ShowForceUpdate until
  // the click.
  std::string mForceUpdatePath;
  // The patterns of the progress and of the prompt's size, as their labels were laid out.
  std::string mTxt;
  std::string mResLoadStr;
  // Gets the language's folder in OnCreated and keeps a trailing "/", so that an image name can be
  // appended.
  std::string imagePath = "LoadingBg/";
};

}  // namespace game
