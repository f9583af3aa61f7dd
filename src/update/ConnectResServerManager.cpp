/*
 * Drives the start-up screen: finds its widgets in the scene, fills in their texts, switches its
 * panels and hands button presses to stored callbacks. OnCreated comes first, as it binds the
 * widgets and saves the label patterns that later calls fill in. A call that opens a panel for the
 * updater stores the callbacks before showing it, and the click handler hides that panel before it
 * calls back, so a callback can open the next one. Four groups share ShowOnly; the write-error,
 * low-device, forced-update and repair panels are switched one by one.
 */
#include "update/ConnectResServerManager.h"

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Text.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/phone/PluginsManager.h"
#include "platform/reporting/Analytics.h"
#include "resources/IResManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

// The groups of the screen that give way to each other.
enum ScreenGroup { kNoGroup = 0, kNetError = 1, kPrompt = 2, kProgress = 4, kConnecting = 8 };

// Passed to the write-error callback by its button, whatever code the panel shows, and itself
// shown when a repair throws.
constexpr int kAnyWriteError = 10000;

// Below "content/", with the keys of their start-up texts.
constexpr std::pair<const char*, const char*> kFixedLabels[] = {
    {"CC/ResLoad/Title", "UI_Load_Title"},
    {"CC/ResLoad/Text1", "UI_Load_Text1"},
    {"CC/ResLoad/Text2", "UI_Load_Text2"},
    {"CC/ResLoad/Text3", "UI_Load_Text3"},
    {"CC/ResLoad/Cancel/Text", "UI_Load_Cancel"},
    {"CC/ResLoad/OK/Text", "UI_Load_OK"},
    {"CC/NetError/Title", "UI_Error_Title"},
    {"CC/NetError/Text1", "UI_Error_Text1"},
    {"CC/NetError/Text2", "UI_Error_Text2"},
    {"CC/NetError/Cancel/Text", "UI_Error_Cancel"},
    {"CC/NetError/OK/Text", "UI_Error_OK"},
    {"CC/WriteError/Title", "UI_Error_Title"},
    {"CC/WriteError/Text1", "UI_Error_Text3"},
    {"CC/WriteError/OK/Text", "UI_OK"},
    {"CB/Loading/Text1", "UI_Loading_Text1"},
    {"CB/ConnectingText/Text", "UI_Connecting_Text"},
    {"CC/LowQuality/Title", "UI_Load_Title"},
    {"CC/LowQuality/Text1", "UI_LowQuality_Text1"},
    {"CC/LowQuality/OK/Text", "UI_OK"},
    {"CC/ForceUpdate/Title", "UI_Update_Title"},
    {"CC/ForceUpdate/Text1", "UI_Update_Text1"},
    {"CC/ForceUpdate/OK/Text", "UI_OK"},
    {"CC/FixError/Title", "UI_Load_Title"},
    {"CC/FixError/Text1", "UI_Fix"},
    {"CC/FixError/OK/Text", "UI_Fix1"},
    {"CC/FixError/Cancel/Text", "UI_Load_Cancel"},
    {"RT/FixBtn/Gongg", "UI_Fix1"},
};

std::string TextWithCode(const std::string& key, int64_t code) {
  return fmt::format("{}[{}]", GlobalData::GetInitString(key), code);
}

}  // namespace

// Rounds to hundredths by scaling: 12.346 becomes 1234.6, then 1235, then "12.35". In the default
// rounding mode a half goes to the even neighbour, so 0.125 gives 12.5, then 12, and "0.12".
std::string ConnectResServerManager::SizeText(float megabytes) {
  return fmt::format("{}", std::nearbyint(double(megabytes) * 100) / 100);
}

// Throws when the scene lacks the screen's root, so everything after that test can rely on
// mParentTrans.
void ConnectResServerManager::OnCreated() {
  PATCHABLE(this);
  SceneObject* root = SceneObject::Find("UIRoot");
  mParentTrans = root ? root->GetTransform().FindChild("CanvasExtend/ResConnectInfo") : nullptr;
  if (!mParentTrans) throw Error("the scene has no UIRoot/CanvasExtend/ResConnectInfo");
  mWidgets.Find(*mParentTrans);
  // The labels hold their patterns only until text is written over them, so both are saved here,
  // before the line below and ShowResLoad replace them.
  mTxt = mLoadingText->Content();
  mResLoadStr = mResLoadText->Content();
  mLoadingText->SetContent("");  // the first prompt shows it

  std::string language = PlayerPrefsManager::Instance->SelectLanguage();  // of the start before
  // An empty choice falls back to "en", which gives the folder "LoadingBg/en/" and the image
  // "LoadingBg/en/0".
  imagePath = "LoadingBg/" + (language.empty() ? "en" : language) + "/";
  LoadingManager::Instance->LastUpdateLoadingIma = imagePath + "0";

  using Screen = ConnectResServerManager;
  mSubscriptions.Click(*mNetErrorOk, {this, &Screen::OnClickNetErrorOk});
  mSubscriptions.Click(*mWriteErrorOk, {this, &Screen::OnClickWriteErrorOk});
  mSubscriptions.Click(*mNetErrorCancel, {this, &Screen::OnClickNetErrorCancel});
  mSubscriptions.Click(*mResLoadOk, {this, &Screen::OnClickResLoadOk});
  mSubscriptions.Click(*mResLoadCancel, {this, &Screen::OnClickResLoadCancel});
  mSubscriptions.Click(*mLowQualityOk, {this, &Screen::OnClickLowQualityOk});
  mSubscriptions.Click(*mForceUpdateOk, {this, &Screen::OnClickForceUpdateOk});
  mSubscriptions.Click(*mFixBtn, {this, &Screen::OnClickFixBtn});
  mSubscriptions.Click(*mFixOkBtn, {this, &Screen::OnClickFixOk});
  mSubscriptions.Click(*mFixCancelBtn, {this, &Screen::OnClickFixCancel});
}

void ConnectResServerManager::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  mWidgets.Forget();
  if (mParentTrans) mParentTrans->GetSceneObject().Destroy();
}

void ConnectResServerManager::SetLabel(const std::string& path, const std::string& text) {
  PATCHABLE(this, path, text);
  Widgets::At<Text>(mParentTrans.Get(), "content/" + path)->SetContent(text);
}

void ConnectResServerManager::InitString() {
  PATCHABLE(this);
  constexpr Vector2 kSpinnerFromText{60, -17};
  for (auto [path, key] : kFixedLabels) SetLabel(path, GlobalData::GetInitString(key));
  // Has to follow the loop, which writes the ordinary text to the same label and would undo this
  // one.
  if (PluginsManager::Instance->GetIsSimulator())
    SetLabel("CC/LowQuality/Text1", GlobalData::GetInitString("UI_LowQuality_Simulator_Text1"));
  // The spinner's place depends on the translated text, so the label must be set first. A
  // preferred width of 200 gives x = 100 + 60 = 160 and y = -17.
  mHandle->SetAnchoredPosition(Vector2(mConnectingLabel->PreferredWidth() / 2, 0) + kSpinnerFromText);
}

void ConnectResServerManager::InitVersionInfo() {
  PATCHABLE(this);
  mAppVersionLbl->SetContent(GlobalData::GetInitString("UI_Login_23"));
  mResVersionLbl->SetContent(GlobalData::GetInitString("UI_Login_24"));
  mAppVersionTxt->SetContent(
      fmt::format("{}.{}", GlobalData::AppVersion(), ChannelMgr::Instance->GetExtraVersion()));
  mResVersionTxt->SetContent(GlobalData::ResVersion);
}

// Switches all four groups at each call: a group whose bit is missing is hidden. With kPrompt |
// kProgress, 2 | 4 = 6, the prompt and the bar are on, the network error and the connecting text
// off. The other panels and the repair button are not touched.
void ConnectResServerManager::ShowOnly(int groups) {
  PATCHABLE(this, groups);
  Activate(*mNetErrorTrans, groups & kNetError);
  Activate(*mResLoadTrans, groups & kPrompt);
  Activate(*mLoadingTrans, groups & kProgress);
  mLoadingHandle->SetActive(groups & kProgress);
  mConnecting->SetActive(groups & kConnecting);
  Activate(*mHandle, groups & kConnecting);
}

// Common path of the download, unpacking, preparation and repair states. ShowOnly runs first and
// takes away the prompt, the network error and the connecting text; the share goes to the slider
// as given, without clamping.
void ConnectResServerManager::ShowBar(float share, const std::string& text, bool withHint) {
  PATCHABLE(this, share, text, withHint);
  ShowOnly(kProgress);
  mLoadingText->GetSceneObject().SetActive(true);
  mLoadingHint->SetActive(withHint);
  mLoadingSlider->SetValue(share);
  mLoadingText->SetContent(text);
  CanvasUpdates::Run();  // progress is told at the frame's end, when the UI has been rebuilt
}

void ConnectResServerManager::ShowConnecting() {
  PATCHABLE(this);
  ShowOnly(kConnecting);
}

void ConnectResServerManager::ShowConnectingText(const std::string& txt) {
  PATCHABLE(this, txt);
  if (mConnectingLabel) mConnectingLabel->SetContent(txt);
}

// Adds the bar without hiding anything, unlike ShowBar, and leaves the slider and its text as they
// were.
void ConnectResServerManager::ShowLoading() {
  PATCHABLE(this);
  IsShowLoading = true;
  Activate(*mLoadingTrans, true);
  mLoadingHandle->SetActive(true);
}

void ConnectResServerManager::ShowUpdating(float updateSize, float totalSize) {
  PATCHABLE(this, updateSize, totalSize);
  // A total of 0 would divide by zero, so the share is then 0. For 25 of 100 megabytes the share
  // is 0.25 and the pattern receives "25" and "100".
  ShowBar(totalSize > 0 ? updateSize / totalSize : 0,
          FillPattern(mTxt, ValueList{SizeText(updateSize), SizeText(totalSize)}), true);
}

void ConnectResServerManager::ShowUncompressing(float progress) {
  PATCHABLE(this, progress);
  ShowBar(progress, GlobalData::GetInitString("UI_UnCompress"), false);
}

void ConnectResServerManager::ShowResPrepareing() {
  PATCHABLE(this);
  ShowBar(1, GlobalData::GetInitString("UI_ResPreparing"), false);
}

void ConnectResServerManager::ResetLoadText() {
  PATCHABLE(this);
  mLoadingSlider->SetValue(0);
  mLoadingText->SetContent("");
}

// The button lies outside ShowOnly's groups, so a later change of group does not hide it again.
void ConnectResServerManager::ShowFixBtn() {
  PATCHABLE(this);
  ShowBar(1, GlobalData::GetInitString("UI_ResError"), false);
  mFixBtn->SetActive(true);
}

// Replaces the callbacks of an earlier prompt, so only the latest caller hears the buttons. The
// parent is switched on in case UpdateComplete has hidden it.
void ConnectResServerManager::ShowResLoad(const std::string& size, const ResUpdateDelegate& cbLoadOk,
                                          const ResUpdateDelegate& cbLoadCancel) {
  PATCHABLE(this, size, cbLoadOk, cbLoadCancel);
  mCbLoadOk = cbLoadOk;
  mCbLoadCancel = cbLoadCancel;
  Activate(*mParentTrans, true);
  ResetLoadText();  // the bar beneath has been another download's
  ShowOnly(kPrompt | kProgress);
  // Filled from the saved pattern, not from the label, which after a first prompt holds a finished
  // size.
  mResLoadText->SetContent(FillPattern(mResLoadStr, ValueList{size}));
}

void ConnectResServerManager::ShowNetError(int64_t code, const ResUpdateDelegate& cbNetErrorOk,
                                           const ResUpdateDelegate& cbNetErrorCancel) {
  PATCHABLE(this, code, cbNetErrorOk, cbNetErrorCancel);
  mCbErrorOk = cbNetErrorOk;
  mCbErrorCancel = cbNetErrorCancel;
  Activate(*mParentTrans, true);
  ShowOnly(kNetError);
  SetLabel("CC/NetError/Text1", GlobalData::GetInitString("UI_Error_Text1"));
  SetLabel("CC/NetError/Text2", TextWithCode("UI_Error_Text2", code));
}

void ConnectResServerManager::ShowWriteError(int64_t code, const WriteErrorDelegate& cbWriteErrorOk) {
  PATCHABLE(this, code, cbWriteErrorOk);
  mCbWriteErrorOk = cbWriteErrorOk;
  Activate(*mParentTrans, true);
  // The write-error panel has no bit in ScreenGroup, so the groups are cleared first and the panel
  // is then switched on by itself.
  ShowOnly(kNoGroup);
  Activate(*mWriteErrorTrans, true);
  SetLabel("CC/WriteError/Title", GlobalData::GetInitString("UI_Error_Title"));
  SetLabel("CC/WriteError/Text1", TextWithCode("UI_Error_Text3", code));
}

void ConnectResServerManager::ShowLowQuality(const ResUpdateDelegate& cbLowQualityOk) {
  PATCHABLE(this, cbLowQualityOk);
  mCbLowQualityOk = cbLowQualityOk;
  Activate(*mParentTrans, true);
  Activate(*mLowQualityTrans, true);
}

void ConnectResServerManager::ShowForceUpdate(const ForceUpdateDelegate& cbForceUpdateOk,
                                              const std::string& path) {
  PATCHABLE(this, cbForceUpdateOk, path);
  mCbForceUpdateOk = cbForceUpdateOk;
  mForceUpdatePath = path;
  Activate(*mParentTrans, true);
  Activate(*mForceUpdateTrans, true);
}

// Hides the root but keeps the objects; the calls that open prompts switch the root on again,
// while the bar and connecting calls do not.
void ConnectResServerManager::UpdateComplete() {
  PATCHABLE(this);
  Activate(*mParentTrans, false);
  ShowOnly(kNoGroup);
}

void ConnectResServerManager::UnLoad() {
  PATCHABLE(this);
  if (mParentTrans) mParentTrans->GetSceneObject().Destroy();
}

void ConnectResServerManager::OnClickNetErrorOk(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mNetErrorTrans, false);
  // Zeroed before the callback, which may start the next attempt: a retry by the player gets the
  // full count of failures again before the notice returns.
  mConnectErrorIndex = 0;
  mCbErrorOk();
}

void ConnectResServerManager::OnClickNetErrorCancel(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mNetErrorTrans, false);
  mCbErrorCancel();
}

void ConnectResServerManager::OnClickWriteErrorOk(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mWriteErrorTrans, false);
  mCbWriteErrorOk(kAnyWriteError);
}

void ConnectResServerManager::OnClickResLoadOk(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mResLoadTrans, false);
  mCbLoadOk();
}

void ConnectResServerManager::OnClickResLoadCancel(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mResLoadTrans, false);
  mCbLoadCancel();
}

void ConnectResServerManager::OnClickForceUpdateOk(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mForceUpdateTrans, false);
  mCbForceUpdateOk(mForceUpdatePath);
}

void ConnectResServerManager::OnClickLowQualityOk(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(*mLowQualityTrans, false);
  // Without LowDeviceQuit the start goes on through the callback. With it the callback is not
  // called: the device is reported and the client quits.
  if (!GlobalData::LowDeviceQuit) return mCbLowQualityOk();
  Analytics::Report("low_device",
                    {{"device_id", GlobalData::DeviceUID()}, {"device_model", GlobalData::DeviceModel()}});
  Start(DelayQuit());
}

// Lets three frames end between the report and the quit, rather than quitting inside the click
// handler.
Routine ConnectResServerManager::DelayQuit() {
  PATCHABLE_ROUTINE(this);
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  Loop::Quit();
}

void ConnectResServerManager::OnClickFixBtn(SceneObject* go) {
  PATCHABLE(this, go);
  mFixPanel->SetActive(true);
}

void ConnectResServerManager::OnClickFixOk(SceneObject* go) {
  PATCHABLE(this, go);
  mFixPanel->SetActive(false);
  Start(DelayFixAB());
}

void ConnectResServerManager::OnClickFixCancel(SceneObject* go) {
  PATCHABLE(this, go);
  mFixPanel->SetActive(false);
}

// Ends the client on either path: half a second after FixAB returns, or, when it throws, once the
// player presses OK on the write error, whose callback is replaced by one that quits.
Routine ConnectResServerManager::DelayFixAB() {
  PATCHABLE_ROUTINE(this);
  try {
    IResManager::Instance->FixAB();
  } catch (const std::exception& error) {  // the device lets nothing be deleted
    LogManager::LogError(error.what());
    co_return ShowWriteError(kAnyWriteError, [](int) { Loop::Quit(); });
  }
  co_await Seconds(0.5);
  Loop::Quit();
}

}  // namespace game
