#include "app/log/TestLog.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/TextArea.h"

namespace game {

void TestLog::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mArea = &GetSceneObject().Add<TextArea>();
  mArea->text = "日志采集";
  mArea->position = {50, 50};
  mArea->size = {800, 400};
  mArea->fontSize = 30;
  mArea->color = {1, 0, 0, 1};
  mArea->background = Make<Texture>(600, 400);
  GetSceneObject().SurviveSceneLoads();
}

void TestLog::ShowLog(const std::string& log) {
  PATCHABLE(this, log);
  mArea->text = log;
}

}  // namespace game
