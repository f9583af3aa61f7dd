/*
 * Checks when streamed pieces are requested, instantiated and removed as a viewer moves along x.
 * List fills the quadtree, StandAt moves the viewer, the recorded requests show what was asked
 * for, and Deliver answers with a template. Instances then counts the scene's roots, so a test
 * must not create other root objects.
 */
#include "EngineTest.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "world/streaming/SceneObjectManager.h"
#include "world/streaming/UQtNode.h"

namespace game {
namespace {

class StreamingTest : public EngineTest {
 protected:
  StreamingTest() {
    pieces.ReqLoadAsset = [this](const std::string& path, const ValueList&) { requests.push_back(path); };
  }
  // The manager is a shared instance that outlives the fixture, and its callback captures this.
  // Both the pieces and the callback must go before the next test.
  ~StreamingTest() override {
    pieces.Destroy();
    pieces.ReqLoadAsset = nullptr;
  }

  // The leaves are 32 wide.
  void List(const std::string& children) {
    pieces.Init(AssetFormat::Read("SceneObjectDataStruct",
                                  R"(<List Bound="0 0 1024 1024">)" + children + "</List>", "list")(nullptr));
  }
  void StandAt(float x) {
    for (int i = 0; i < 3; ++i) Frame(0.3125), pieces.OnUpdate({x, 0, 16});
  }
  // Completes a load of hut whether or not one was requested, which lets tests deliver twice or
  // too late.
  void Deliver() {
    pieces.LoadSceneObjCompleted(
        ObjectTree::Parse(R"(<Template><Object name="hut"/></Template>)", "hut")->BuildTemplate(), "hut");
  }
  size_t Instances() {
    Frame();
    return Scenes::Roots().size();
  }

  SceneObjectManager& pieces = SceneObjectManager::Instance();
  std::vector<std::string> requests;
};

TEST_F(StreamingTest, APieceComesWithin100AndGoesBeyond150) {
  List(R"(<Piece center="336 0 16" extents="2 2 2">hut</Piece>)");  // in the leaf from 320 on
  StandAt(208);
  EXPECT_TRUE(requests.empty());
  // Distance counts from the leaf's edge at 320: 208 was 112 away and asked for nothing, 240 is 80
  // away and asks.
  StandAt(240);
  Deliver();
  Deliver();
  EXPECT_EQ(Instances(), 1u);
  // 176 is 144 from the leaf, still within 150, although the piece's centre is 160 away. At 144
  // the gap is 176 and the instance goes.
  StandAt(176);
  StandAt(-50);  // outside the tree nothing changes
  EXPECT_EQ(Instances(), 1u);
  StandAt(144);
  EXPECT_EQ(Instances(), 0u);
  Deliver();
  EXPECT_EQ(Instances(), 0u) << "nobody wants it any more";
  StandAt(240);
  EXPECT_EQ(requests.size(), 2u);
}

TEST_F(StreamingTest, TheTreeKeepsWhatNobodyElseHolds) {
  int swaps = 0;
  Own<UQuadtree> tree = Make<UQuadtree>(Rectangle{0, 0, 1024, 1024});
  {
    Own<SceneObjectStruct> piece = Make<SceneObjectStruct>();
    piece->objectData = Make<SceneObjectData>();
    piece->objectData->center = {16, 0, 16};
    piece->objectSwap = [&](bool, SceneObjectStruct*) { ++swaps; };
    // The local owner ends with this block, so the tree's own reference must keep the piece alive
    // until Update.
    tree->Receive(piece.Get());
  }
  for (int i = 0; i < 3; ++i) Frame(0.3125);
  tree->Update({16, 16});
  EXPECT_EQ(swaps, 1);
}

TEST_F(StreamingTest, APieceInSeveralLeavesTakesNobodyElsesInstanceAway) {
  List(
      R"(<Piece center="64 0 32" extents="8 2 8">hut</Piece><Piece center="200 0 16" extents="2 2 2">hut</Piece>)");
  // The first piece lies where four leaves meet, the second in one leaf 62 away. Both are in range
  // but share a single request.
  StandAt(130);
  EXPECT_EQ(requests.size(), 1u);
  Deliver();
  // The first piece's nearest leaf ends at 96, now 204 away, while the second's ends at 224, only
  // 76 away. Leaving several leaves must remove one instance, not two.
  StandAt(300);
  EXPECT_EQ(Instances(), 1u);
  StandAt(600);
  EXPECT_EQ(Instances(), 0u);
}

}  // namespace
}  // namespace game
