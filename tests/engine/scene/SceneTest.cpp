/*
 * Checks the life of objects and components: the order of their calls, references, parents,
 * routines, the frame loop, and what happens when they end during their own calls. Small
 * components append words to the shared string gCalls, and the tests compare it after letting
 * frames pass. Destroy waits for the frame to finish, while DestroyNow acts at once, and many
 * expected strings turn on that difference.
 */
#include "EngineTest.h"
#include "engine/core/Background.h"
#include "engine/core/Error.h"
#include "engine/scene/LatestRoutine.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"

namespace engine {
namespace {

class SceneTest : public EngineTest {};

// Outlives the single test, so a test that compares it clears it first.
std::string gCalls;

struct Witness : Component {
  void OnCreated() override { gCalls += "created "; }
  void OnEnabled() override { gCalls += "enabled "; }
  void OnFirstFrame() override { gCalls += "first "; }
  void OnPhysicsStep() override { gCalls += "step "; }
  void OnFrame() override { gCalls += "frame "; }
  void OnAfterFrame() override { gCalls += "after "; }
  void OnDisabled() override { gCalls += "disabled "; }
  void OnDestroyed() override { gCalls += "destroyed "; }
};

TEST_F(SceneTest, LifeCallsComeInOrder) {
  gCalls.clear();
  // This is 1/32, which a float holds exactly, and it gives one "step" in each of the frames
  // below.
  Time::SetPhysicsStep(0.03125);
  SceneObject& object = SceneObject::Create("object");
  object.Add<Witness>();
  EXPECT_EQ(gCalls, "created enabled ");
  Frame();
  EXPECT_EQ(gCalls, "created enabled first step frame after ");
  gCalls.clear();
  object.SetActive(false);
  Frame();
  object.SetActive(true);
  // The object is marked here but lives through the next frame, so "step frame after" still come
  // before "disabled destroyed". Being active again brings "enabled" but no second "created" or
  // "first".
  object.Destroy();
  EXPECT_EQ(gCalls, "disabled enabled ");
  Frame();
  EXPECT_EQ(gCalls, "disabled enabled step frame after disabled destroyed ");
}

TEST_F(SceneTest, CreationWaitsUntilTheObjectIsActive) {
  gCalls.clear();
  SceneObject& parent = SceneObject::Create("parent");
  parent.SetActive(false);
  SceneObject::Create("child", &parent.GetTransform()).Add<Witness>();
  EXPECT_EQ(gCalls, "");
  // Activating the parent makes both calls at once, without a frame in between.
  parent.SetActive(true);
  EXPECT_EQ(gCalls, "created enabled ");
}

TEST_F(SceneTest, ReferencesAreAbsentAfterTheEnd) {
  Ref<SceneObject> object = &SceneObject::Create("object");
  Ref<Witness> witness = &object->Add<Witness>();
  object->Destroy();
  // The reference still holds, as the end comes with the next frame. After that it tests false,
  // and access through it throws instead of reaching freed memory.
  EXPECT_TRUE(witness);
  Frame();
  EXPECT_FALSE(witness);
  EXPECT_THROW(object->Name(), AbsentReference);
}

TEST_F(SceneTest, AComponentThatIsStillBeingMadeHasNoObject) {
  const Own<Witness> component = Make<Witness>();
  // Made outside any object, the component must accept this call although there is no object to
  // consult.
  component->SetEnabled(false);
  EXPECT_THROW(component->GetSceneObject(), AbsentReference);
  EXPECT_THROW(component->GetTransform(), AbsentReference);
}

TEST_F(SceneTest, WorldPlaceSurvivesAChangeOfParent) {
  Transform& parent = SceneObject::Create("parent").GetTransform();
  parent.SetPosition({1, 2, 3});
  parent.SetAngles({0, 90, 0});
  parent.SetLocalScale(Vector3(2));
  Transform& child = SceneObject::Create("child").GetTransform();
  child.SetPosition({4, 5, 6});
  // By default a change of parent keeps the place in the world. Under a parent of scale 2 the
  // child's own scale thus becomes 0.5, so that its scale in the world stays 1.
  child.SetParent(&parent);
  EXPECT_LT(glm::distance(child.Position(), Vector3(4, 5, 6)), 1e-4f);
  EXPECT_LT(glm::distance(child.Forward(), kForward), 1e-4f);
  EXPECT_LT(glm::distance(child.Scale(), Vector3(1)), 1e-4f);
  EXPECT_LT(glm::distance(parent.Forward(), Vector3(1, 0, 0)), 1e-4f);
  EXPECT_EQ(SceneObject::Find("parent/child"), &child.GetSceneObject());
  // A parent can't go below its own child, as that would close a circle.
  EXPECT_THROW(parent.SetParent(&child), Error);
}

struct Actor : Component {
  // Runs up to the first wait as soon as it is started. It writes through a pointer, so the string
  // has to outlive the routine.
  Routine Act(std::string* said) {
    *said += "a";
    co_await NextFrame();
    *said += "b";
    // Waits until Inner has finished, across all of its own waits.
    co_await Inner(said);
    *said += "e";
    co_await Seconds(10);
    *said += "never";
  }
  Routine Inner(std::string* said) {
    co_await EndOfFrame();
    *said += "c";
    co_await Seconds(0.1);
    *said += "d";
  }
  Routine Fail() {
    co_await NextFrame();
    throw Error("failed on purpose");
  }
};

TEST_F(SceneTest, RoutinesGoOnOverFramesAndEndWithTheirComponent) {
  std::string said;
  SceneObject& object = SceneObject::Create("object");
  Actor& actor = object.Add<Actor>();
  actor.Start(actor.Act(&said));
  actor.Start(actor.Fail());
  EXPECT_EQ(said, "a");
  Frame();
  // In one frame "b" comes from NextFrame and "c" from the end of that same frame. The failure of
  // the other routine is logged and doesn't disturb this one.
  EXPECT_EQ(said, "abc");
  EXPECT_TRUE(Logged("failed on purpose"));
  Frame(0.05);
  EXPECT_EQ(said, "abc");
  // 0.05 + 0.06 = 0.11 passes the 0.1 seconds of Inner, and the outer routine goes on in the same
  // frame.
  Frame(0.06);
  EXPECT_EQ(said, "abcde");
  object.Destroy();
  // Lets 30 seconds pass, more than the 10 still waited for, to show that the routine ended with
  // its object.
  Frames(3, 10);
  EXPECT_EQ(said, "abcde");
}

struct Starter : Component {
  void OnFrame() override {
    // The first part of Count runs within this call and fills the string, so later frames start no
    // second one.
    if (gCalls.empty()) Start(Count());
  }
  Routine Count() {
    for (int i = 0; i < 5; ++i) {
      gCalls += std::to_string(i);
      co_await NextFrame();
    }
  }
};

TEST_F(SceneTest, ARoutineThatAFrameCallStartsWaitsForTheNextFrame) {
  gCalls.clear();
  SceneObject::Create("object").Add<Starter>();
  Frame();
  EXPECT_EQ(gCalls, "0");
  Frame();
  EXPECT_EQ(gCalls, "01");
}

TEST_F(SceneTest, DeactivatingAnObjectEndsItsRoutinesButThoseThatLast) {
  gCalls.clear();
  SceneObject& object = SceneObject::Create("object");
  Starter& starter = object.Add<Starter>();
  // Both routines write their "0" at once. Hiding the object ends the first, so a single "1"
  // follows in the frame.
  for (auto lasts : {Routines::Lasts::WhileActive, Routines::Lasts::WhileHidden})
    Routines::Start(starter, starter.Count(), lasts);
  object.SetActive(false);
  object.SetActive(true);
  Frame();
  EXPECT_EQ(gCalls, "001");
}

TEST_F(SceneTest, OnlyTheLatestRoutineEndsWhatIsShownAlsoWhileItsObjectIsHidden) {
  SceneObject& banner = SceneObject::Create("banner");
  Transform& owner = banner.GetTransform();
  LatestRoutine end;
  std::string ended;
  // Starting again replaces the routine that is still waiting, so its text is never added.
  auto show = [&](const char* what) { end.Start(owner, 1, [&ended, what] { ended += what; }); };
  show("first ");
  Frames(16);
  show("second ");
  banner.SetActive(false);
  // 40 frames after the first start that one would have ended, but the second is still waiting.
  Frames(24);
  EXPECT_EQ(ended, "");
  Frames(10);
  EXPECT_EQ(ended, "second ");
  show("third ");
  end.Stop();
  Frames(40);
  EXPECT_EQ(ended, "second ");
}

TEST_F(SceneTest, UsualFramesPassAtOnePaceAtEveryRate) {
  for (int rate : {8, 30, 60, 144}) {
    const int64_t before = Time::UsualFrames();
    // Ten seconds at any rate make 300 usual frames, 30 a second. At 8 a second one frame must
    // count for several, at 144 several frames for one; the tolerance of 1 covers the remainder.
    Frames(10 * rate, 1.0 / rate);
    EXPECT_NEAR(double(Time::UsualFrames() - before), 300, 1) << rate;
  }
}

TEST_F(SceneTest, TheEndWaitsForWhatTheBackgroundStillDoes) {
  std::atomic<bool> isDone = false;
  Background::Run([&] {
    // Long enough that the run would be over first if it didn't wait. The task also writes to a
    // local variable, which must still exist then.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    isDone = true;
  });
  Loop::Run(1);
  EXPECT_TRUE(isDone);
}

TEST_F(SceneTest, ATransformEndsOnlyWithItsObject) {
  SceneObject& object = SceneObject::Create("object");
  EXPECT_THROW(SceneObject::Destroy(object.GetTransform()), Error);
  Frame();
}

struct Ender : Component {
  void OnFrame() override {
    GetSceneObject().DestroyNow();
    gCalls += IsRunning() ? "running" : "ended";  // its own memory is still there
  }
};

TEST_F(SceneTest, AComponentMayEndItselfAndOthersWhileTheyAreVisited) {
  gCalls.clear();
  SceneObject::Create("a").Add<Ender>();
  SceneObject::Create("b").Add<Ender>();
  // The second frame would add another "ended" if a destroyed component were still visited.
  Frames(2);
  EXPECT_EQ(gCalls, "endedended");
  EXPECT_TRUE(Scenes::Roots().empty());
}

struct Clinging : Component {
  void OnDisabled() override {
    // Moves the dying object under another parent and then ends it again. It must still leave its
    // new parent, and the nested call must not start the end anew.
    GetTransform().SetParent(&SceneObject::Find("other")->GetTransform());
    GetSceneObject().DestroyNow();
    gCalls += "ended ";
  }
};

TEST_F(SceneTest, AnObjectThatMovesOrEndsItselfDuringItsEndDisturbsNoOther) {
  gCalls.clear();
  SceneObject& other = SceneObject::Create("other");
  SceneObject& root = SceneObject::Create("root");
  SceneObject& child = SceneObject::Create("child", &other.GetTransform());
  for (SceneObject* object : {&root, &child}) {
    object->Add<Clinging>();
    object->DestroyNow();
  }
  Frame();
  EXPECT_EQ(gCalls, "ended ended ");
  ASSERT_EQ(Scenes::Roots().size(), 1u);
  EXPECT_EQ(Scenes::Roots()[0].Get(), &other);
  EXPECT_EQ(other.GetTransform().ChildCount(), 0);
}

struct Stubborn : Component {
  // Comes too late to escape: the object is ending already, so leaving the parent doesn't save it.
  void OnDestroyed() override {
    gCalls += "child ";
    GetTransform().SetParent(nullptr);
    GetSceneObject().DestroyNow();
  }
};

struct Heir : Component {
  Ref<Witness> later;
  Ref<SceneObject> child, saved;
  void OnDestroyed() override {
    gCalls += later && child ? "all there " : "alone ";
    // This child's own end hasn't begun yet, so moving it out of the tree keeps it alive.
    saved->GetTransform().SetParent(nullptr);
    SceneObject::DestroyNow(*this);  // changes nothing
  }
};

TEST_F(SceneTest, AnObjectSaysGoodbyeWhileItsPartsAreThereAndMayGiveThemAway) {
  SceneObject& object = SceneObject::Create("object");
  Heir& heir = object.Add<Heir>();
  heir.later = &object.Add<Witness>();
  heir.child = &SceneObject::Create("child", &object.GetTransform());
  heir.child->Add<Stubborn>();
  SceneObject::Create("sibling", &object.GetTransform()).Add<Witness>();
  heir.saved = &SceneObject::Create("saved", &object.GetTransform());
  // Copied because the heir that holds them goes with the object.
  Ref<SceneObject> child = heir.child, saved = heir.saved;
  gCalls.clear();
  object.DestroyNow();
  // Both witnesses are disabled before anything is destroyed. Then the object's own components say
  // goodbye, and after them the children in their order.
  EXPECT_EQ(gCalls, "disabled disabled all there destroyed child destroyed ");
  Frame();
  EXPECT_FALSE(child);
  ASSERT_TRUE(saved);
  EXPECT_TRUE(saved->IsActive());
}

struct Mourned : Component {
  ~Mourned() override { gCalls += "freed"; }
};

struct Avenger : Component {
  Ref<Mourned> other;
  // Asks for the end of a component while ends are being carried out.
  void OnDestroyed() override { SceneObject::Destroy(*other); }
};

TEST_F(SceneTest, AComponentThatAnObjectsEndEndsDoesntOutliveItsOwnObject) {
  gCalls.clear();
  SceneObject& first = SceneObject::Create("first");
  SceneObject& second = SceneObject::Create("second");
  first.Add<Avenger>().other = &second.Add<Mourned>();
  // Both objects are already due when the avenger asks for the mourned one, which must be freed
  // once and in the same frame.
  first.Destroy();
  second.Destroy();
  Frame();
  EXPECT_EQ(gCalls, "freed");
  // A request left over from the first frame would now touch a freed component.
  Frame();
}

struct Stillborn : Component {
  // Ends the component while Add is still at work on it; it must never reach a frame.
  void OnCreated() override { SceneObject::DestroyNow(*this); }
  void OnDestroyed() override { SceneObject::DestroyNow(*this); }  // once more
  void OnFrame() override { gCalls += "frame"; }
};

TEST_F(SceneTest, AComponentMayEndItselfWhileItIsCreated) {
  gCalls.clear();
  SceneObject::Create("object").Add<Stillborn>();
  Frames(2);
  EXPECT_EQ(gCalls, "");
}

TEST(Math, EulerAnglesComeBack) {
  for (Vector3 angles :
       {Vector3(30, 40, 50), Vector3(350, 200, 10), Vector3(90, 45, 0), Vector3(270, 30, 0)}) {
    Quaternion rotation = FromEuler(angles);
    // Compares rotations, not angles: at 90 and 270 degrees about x several sets of angles give
    // the same rotation. The absolute value is needed because a quaternion and its negative mean
    // the same turn.
    EXPECT_GT(std::abs(glm::dot(rotation, FromEuler(ToEuler(rotation)))), 0.9999f) << angles.x;
  }
  EXPECT_LT(glm::distance(LookAlong({1, 0, 0}) * kForward, Vector3(1, 0, 0)), 1e-5f);
}

}  // namespace
}  // namespace engine
