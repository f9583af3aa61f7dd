#include "platform/phone/CaptureScreenshotMgr.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "engine/assets/Picture.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/core/WallClock.h"
#include "engine/core/text/Text.h"
#include "engine/device/NativeClass.h"
#include "engine/device/Screen.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "platform/channel/ChannelMgr.h"

namespace game {

void CaptureScreenshotMgr::CaptureScreenshot(const std::string& name) {
  PATCHABLE(this, name);
  LogManager::Log("CaptureScreenshot:", name);
  Start(CutImage(name.empty() ? "Screenshot_" + GetCurTime() + ".png" : name));
}

std::string CaptureScreenshotMgr::GetCurTime() {
  PATCHABLE(this);
  DateTime now(WallClock::LocalNow());
  return fmt::format("{}{}{}{}{}{}", now.year, now.month, now.day, now.hour, now.minute, now.second);
}

Routine CaptureScreenshotMgr::CutImage(std::string name) {
  PATCHABLE_ROUTINE(this, name);
  constexpr int kQuality = 80;
  co_await EndOfFrame();
  Picture picture = Screen::Pixels();
  co_await NextFrame();
  try {
    ReplaceFile(AppPaths::Persistent() / name, picture.ToJpeg(kQuality));
  } catch (const std::exception& error) {
    if (IsSharePhoto && name == Sharepath) {
      IsSharePhoto = false;
      timeIndex = 0;
      FBShareLinkFailedCallBack(false, error.what());
    }
    throw;
  }
}

Own<Sprite> CaptureScreenshotMgr::GetSceneSprite() {
  PATCHABLE(this);
  constexpr float kPixelsPerUnit = 100;
  Own<Texture> texture = Screen::Snapshot();
  Rectangle whole{0, 0, float(texture->Width()), float(texture->Height())};
  return Make<Sprite>(texture, whole, Vector2(0), kPixelsPerUnit, Vector4(0));
}

void CaptureScreenshotMgr::ScanFile(const std::vector<std::string>& path) {
  PATCHABLE(this, path);
  NativeClass("android.media.MediaScannerConnection")
      .Call("scanFile", NativeBridge::kActivity, ToValue(path), nullptr, nullptr);
}

void CaptureScreenshotMgr::MyShareCaptureScreen(const std::string& mypaht) {
  PATCHABLE(this, mypaht);
  Sharepath = AppPaths::Persistent() / (mypaht + ".jpg");
  ReplaceAll(Sharepath, "\\", "/");
  LogManager::Log("MyShareCaptureScreen:", Sharepath);
  std::error_code ignored;  // the writing fails then, too
  std::filesystem::remove(Sharepath, ignored);
  Start(CutImage(Sharepath));
  IsSharePhoto = true;
}

void CaptureScreenshotMgr::OnFrame() {
  PATCHABLE(this);
  constexpr float kShortestWait = 0.5f;
  if (!IsSharePhoto) return;
  timeIndex += float(Time::Delta());
  if (timeIndex < kShortestWait || !std::filesystem::exists(Sharepath)) return;
  IsSharePhoto = false;
  timeIndex = 0;
  ChannelMgr::Instance->Share("", Sharepath, "", {});
}

void CaptureScreenshotMgr::FBShareLinkSuccessedCallBack(const std::string& postId) {
  PATCHABLE(this, postId);
  RaiseEvent("SharePhotoSuccessEvent", ChannelMgr::kShared);
}

void CaptureScreenshotMgr::FBShareLinkFailedCallBack(bool isCancel, const std::string& errorInfo) {
  PATCHABLE(this, isCancel, errorInfo);
  RaiseEvent("SharePhotoFailEvent", ChannelMgr::kNotShared);
}

}  // namespace game
