/*
 * Follows a singleton through its sources: the instance already in the scene, then another one
 * once that is destroyed, and finally a new object named after the type, which later calls return
 * again.
 */
#include "app/objects/MonoSingleton.h"

#include "EngineTest.h"

using namespace game;

class Tracker : public MonoSingleton<Tracker> {};

TEST_F(EngineTest, MonoSingletonFindsOrMakesItself) {
  SceneObject& authored = SceneObject::Create("authored");
  Tracker& first = authored.Add<Tracker>();
  SceneObject::Create("another").Add<Tracker>();
  EXPECT_EQ(&Tracker::Instance(), &first);

  first.DestroySelf();
  EXPECT_EQ(Tracker::Instance().GetSceneObject().Name(), "another");
  Tracker::Instance().DestroySelf();
  Tracker& made = Tracker::Instance();
  EXPECT_EQ(made.GetSceneObject().Name(), "Tracker");
  EXPECT_EQ(&Tracker::Instance(), &made);
}
