/*
 * Checks the frame meter: it averages over a window that must last more than a second, then writes
 * the result to its child label.
 */
#include "app/log/Status.h"

#include "EngineTest.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Text.h"

using namespace game;

TEST_F(EngineTest, StatusMeasuresTheFrameRateSecondBySecond) {
  GlobalData::SetisStatus(true);
  SceneObject& meter = SceneObject::Create("Status");
  Text& label = SceneObject::Create("Label", &meter.GetTransform()).Add<Text>();
  meter.Add<Status>();

  Frames(33, 1 / 32.0);  // a second after the first frame, but not yet more
  EXPECT_EQ(label.Content(), "");

  // Now 34 frames are counted over 33/32 s = 1.03125 s, which gives 34 / 1.03125 = 32.97 FPS and
  // 30.3 ms a frame.
  Frame(1 / 32.0);
  EXPECT_EQ(label.Content(), "30.3ms 32.97FPS");
  EXPECT_EQ(Status::FPS(), 32);

  Frame(4);  // a stall is one window
  EXPECT_EQ(label.Content(), "4000.0ms 0.25FPS");
  EXPECT_EQ(Status::FPS(), 8);
  EXPECT_EQ(GlobalData::CurrentFps, 0.25f);

  GlobalData::SetisStatus(false);
  EXPECT_FALSE(label.GetSceneObject().IsActive());
  GlobalData::Reset();
}
