#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace engine {
class Sprite;
}  // namespace engine

namespace game {

// Takes pictures of the screen, and shares them through the channel.
class CaptureScreenshotMgr : public Component {
 public:
  // As a JPEG, whatever the name says. A bare name is in the app's own folder; an empty one tells the time.
  void CaptureScreenshot(const std::string& name);
  std::string GetCurTime();
  Routine CutImage(std::string name);
  Own<Sprite> GetSceneSprite();
  void ScanFile(const std::vector<std::string>& path);  // shows the files to the phone's gallery

  void MyShareCaptureScreen(const std::string& mypaht);
  void FBShareLinkSuccessedCallBack(const std::string& postId);
  void FBShareLinkFailedCallBack(bool isCancel, const std::string& errorInfo);

  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  float timeIndex = 0;        // seconds since the share began
  bool IsSharePhoto = false;  // its picture waits to be shared
  std::string Sharepath;
};

}  // namespace game
