// The archive, then the single assets.
#include "app/log/LogManager.h"
#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "update/ConnectResServerManager.h"
#include "update/Updater.h"
#include "update/archive/ZipUpdater.h"
#include "update/assets/ResourcesUpdater.h"

namespace game {

namespace {

// The first passes between the bar and the prompt, the second before a server that failed is asked
// again.
constexpr double kPromptDelay = 0.1, kRetryDelay = 1;  // seconds

// The archive counts in bytes, so 5242880 gives 5.
float MegabytesOfBytes(int bytes) {
  return float(bytes) / (1024 * 1024);
}

// The single assets count in kilobytes, so 5120 gives 5. Taking one function for the other would
// be wrong by a factor of 1024.
float MegabytesOfKilobytes(int kilobytes) {
  return float(kilobytes) / 1024;
}

}  // namespace

void Updater::InitZipUpdater() {
  PATCHABLE(this);
  mZipUpdater = &GetSceneObject().Add<ZipUpdater>();
  mZipUpdater->PrepareResource();
  SetZipServerUrl(GlobalData::mResourceServer);
}

void Updater::SetZipServerUrl(const std::vector<std::string>& url) {
  PATCHABLE(this, url);
  ZipUpdater& archive = *mZipUpdater;
  archive.SetResServerUrl(url);
  archive.OnConnectResServerErrorEvent = {this, &Updater::ConnectZipResServerError};
  archive.CheckUpdateEvent = {this, &Updater::CheckZipResUpdate};
  archive.OnUpdatingEvent = {this, &Updater::ZipUpdating};
  archive.EndUpdateEvent = {this, &Updater::ZipEndUpdate};
  archive.UpdateErrorEvent = {this, &Updater::ZipErrorUpdate};
  archive.WriteErrorEvent = {this, &Updater::ErrorWrite};
  // Comes last because its answers arrive through the events set above. The retries call it alone
  // and rely on the address and the handlers staying set.
  archive.CheckUpdater();
}

void Updater::CheckZipResUpdate(bool needUpdate) {
  PATCHABLE(this, needUpdate);
  if (!needUpdate) {
    LogManager::LogError("zip更新完成");
    return InitUpdater();
  }
  LogManager::Log("CheckZipResUpdate:true");
  mConnectResServerManager->ShowLoading();
  Start(DelayShowUserZipUpdateInfo());
}

Routine Updater::DelayShowUserZipUpdateInfo() {
  PATCHABLE_ROUTINE(this);
  LogManager::LogError("DelayShowUserZipUpdateInfo....");
  co_await Seconds(kPromptDelay);
  ShowUserZipUpdateInfo();
}

void Updater::ShowUserZipUpdateInfo() {
  PATCHABLE(this);
  mConnectResServerManager->ShowResLoad(
      ConnectResServerManager::SizeText(MegabytesOfBytes(mZipUpdater->UpdateTotalSize())),
      {this, &Updater::UpdateZip}, {this, &Updater::DontUpdate});
}

void Updater::UpdateZip() {
  PATCHABLE(this);
  mZipUpdater->StartUpdate();
}

void Updater::ZipUpdating() {
  PATCHABLE(this);
  // State 0 is the download, shown by size; any other state shows the unpacking, by share.
  if (mZipUpdater->LoadState() != 0)
    return mConnectResServerManager->ShowUncompressing(mZipUpdater->UnCompressProgress());
  mConnectResServerManager->ShowUpdating(MegabytesOfBytes(mZipUpdater->UpdatedSize()),
                                         MegabytesOfBytes(mZipUpdater->UpdateTotalSize()));
}

void Updater::ZipErrorUpdate(int code) {
  PATCHABLE(this, code);
  mConnectResServerManager->ShowNetError(code, {this, &Updater::ContinueZipLoad},
                                         {this, &Updater::CancelZipLoad});
}

// Begins again with the check, not with StartUpdate, so the prompt can appear once more.
void Updater::ContinueZipLoad() {
  PATCHABLE(this);
  mConnectResServerManager->ResetLoadText();
  mZipUpdater->CheckUpdater();
}

void Updater::CancelZipLoad() {
  PATCHABLE(this);
  Loop::Quit();
}

// Does not count towards HasFailedTooOften: each failure goes to the player, and the retry after
// OK waits kRetryDelay.
void Updater::ConnectZipResServerError(int64_t code) {
  PATCHABLE(this, code);
  mConnectResServerManager->ShowNetError(code, {this, &Updater::ReConnectServerZipResversion},
                                         {this, &Updater::DontConnectResServer});
}

void Updater::ReConnectServerZipResversion() {
  PATCHABLE(this);
  mConnectResServerManager->ShowConnecting();
  Start(IDelayReConnectServerZipResversion());
}

Routine Updater::IDelayReConnectServerZipResversion() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(kRetryDelay);
  mZipUpdater->CheckUpdater();
}

void Updater::ZipEndUpdate() {
  PATCHABLE(this);
  InitUpdater();
}

// Reached in three ways: with the debug switch, when no archive is needed, and after the archive
// is done.
void Updater::InitUpdater() {
  PATCHABLE(this);
  mLaunchUpdater = &GetSceneObject().Add<ResourcesUpdater>();
  // The handlers go in before PrepareResource, whose end or failure they receive. This event is
  // added to, where the others are assigned.
  mLaunchUpdater->MoveResFinishedEvent += {this, &Updater::RVLFinished};
  mLaunchUpdater->CheckErrorEvent = {this, &Updater::ErrorCheck};  // the preparation can fail too
  mLaunchUpdater->PrepareResource();
}

// The debug switch goes straight to the preparation, with no server asked. The version labels
// follow in both cases, three frames later.
void Updater::RVLFinished() {
  PATCHABLE(this);
  GlobalData::mDebug ? PrepareFacade() : SetResServerUrl(GlobalData::mResourceServer);
  Start(DelayShowResVersion());
}

void Updater::SetResServerUrl(const std::vector<std::string>& url) {
  PATCHABLE(this, url);
  ResourcesUpdater& assets = *mLaunchUpdater;
  assets.SetResServerUrl(url);
  assets.OnConnectResServerErrorEvent = {this, &Updater::ConnectResServerError};
  assets.OnGiveUpEvent = {this, &Updater::ShowResServerError};
  assets.CheckErrorEvent = {this, &Updater::ErrorCheck};
  assets.CheckUpdateEvent = {this, &Updater::CheckResUpdate};
  assets.OnUpdatingEvent = {this, &Updater::ResUpdating};
  assets.WriteErrorEvent = {this, &Updater::ErrorWrite};
  assets.CheckUpdater();
}

Routine Updater::DelayShowResVersion() {
  PATCHABLE_ROUTINE(this);
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  // Tested because the screen may have gone during the three frames.
  if (mConnectResServerManager) mConnectResServerManager->InitVersionInfo();
}

void Updater::ConnectResServerError(int64_t code) {
  PATCHABLE(this, code);
  // From a count of 0, the first two failures are retried after a second without a notice; the
  // third asks the player, whose OK zeroes the count.
  HasFailedTooOften() ? ShowResServerError(code) : ReConnectServerResversion();
}

// Also the handler of OnGiveUpEvent, which thus skips the count and asks the player at once.
void Updater::ShowResServerError(int64_t code) {
  PATCHABLE(this, code);
  mConnectResServerManager->ShowNetError(code, {this, &Updater::ReConnectServerResversion},
                                         {this, &Updater::DontConnectResServer});
}

// Serves both the silent retry and the notice's OK.
void Updater::ReConnectServerResversion() {
  PATCHABLE(this);
  mConnectResServerManager->ResetLoadText();
  mConnectResServerManager->ShowConnecting();
  Start(IDelayReConnectServerResversion());
}

Routine Updater::IDelayReConnectServerResversion() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(kRetryDelay);
  mLaunchUpdater->CheckUpdater();
}

void Updater::CheckResUpdate(bool needUpdate) {
  PATCHABLE(this, needUpdate);
  Log::Error(needUpdate ? "CheckResUpdate:True" : "CheckResUpdate:False");
  // Without the debug switch PrepareFacade is reached only from here, so the check has to come
  // back with false after a download too.
  if (!needUpdate) return PrepareFacade();
  mConnectResServerManager->ShowLoading();
  Start(DelayShowUserUpdateInfo());
}

Routine Updater::DelayShowUserUpdateInfo() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(kPromptDelay);
  ShowUserUpdateInfo();
}

void Updater::ShowUserUpdateInfo() {
  PATCHABLE(this);
  mConnectResServerManager->ShowResLoad(
      ConnectResServerManager::SizeText(MegabytesOfKilobytes(mLaunchUpdater->UpdateTotalSize())),
      {this, &Updater::UpdateRes}, {this, &Updater::DontUpdate});
}

void Updater::UpdateRes() {
  PATCHABLE(this);
  mLaunchUpdater->StartUpdate();
}

// Serves the Cancel of both prompts: the update is not optional, so declining it ends the client.
void Updater::DontUpdate() {
  PATCHABLE(this);
  Loop::Quit();
}

void Updater::ResUpdating() {
  PATCHABLE(this);
  mConnectResServerManager->ShowUpdating(MegabytesOfKilobytes(mLaunchUpdater->UpdatedSize()),
                                         MegabytesOfKilobytes(mLaunchUpdater->UpdateTotalSize()));
}

// Takes failed writes from the archive, the single assets and ErrorCheck alike; the panel's OK
// leads to WriteZipError, which quits.
void Updater::ErrorWrite(int code) {
  PATCHABLE(this, code);
  mConnectResServerManager->ShowWriteError(code, {this, &Updater::WriteZipError});
}

// The code is the constant from the screen's button, not the one that was shown, and plays no part
// here.
void Updater::WriteZipError(int code) {
  PATCHABLE(this, code);
  Loop::Quit();
}

void Updater::ErrorCheck(int code) {
  PATCHABLE(this, code);
  // A list that could not be copied is treated as a write error and ends in quitting; every other
  // code offers the repair button.
  if (code == ResourcesUpdater::kListNotCopied) return ErrorWrite(code);  // a repair makes no room
  mConnectResServerManager->ShowFixBtn();
}

}  // namespace game
