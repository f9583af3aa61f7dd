/*
 * Checks the lookup of a model's bones and the record of skills by slot. The bone tests build a
 * bare tree of named objects under mModel, ask for points by number and compare the transforms.
 * The skill test works on static state instead, which it has to clear first.
 */
#include "app/defines/GameDefine.h"

#include "EngineTest.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

class GameDefineTest : public EngineTest {
 protected:
  // Makes only the children that are not there yet, so paths may share their upper part. For "a/b"
  // the second name starts at 2, where find gives npos; min turns that into the length 3, and
  // start = 4 ends the loop.
  Transform* Add(const std::string& path) {
    Transform* at = &mModel.GetTransform();
    for (size_t start = 0; start <= path.size();) {
      size_t end = std::min(path.find('/', start), path.size());
      std::string name = path.substr(start, end - start);
      Transform* child = at->FindChild(name);
      at = child ? child : &SceneObject::Create(name, at).GetTransform();
      start = end + 1;
    }
    return at;
  }
  Transform* Point(int point) {
    return GameDefine::GetModelPoint(mModel.GetTransform(), GameDefine::ModelPoint(point));
  }
  SceneObject& mModel = SceneObject::Create("Model");
};

TEST_F(GameDefineTest, FindsBonesByNameAndByTheirPlaceInTheSkeleton) {
  const std::string spine = "Bone001/Dummy001/Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1";
  Transform* hand = Add(spine +
                        "/Bip001 Spine2/Bip001 Spine3/Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm"
                        "/Bip001 R Hand");
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_R_Hand), hand);
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_L_Hand), nullptr);
  Transform* direct = Add("Bip001 R Hand");
  // The deep hand is still there, but a direct child of the model goes first.
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_R_Hand), direct);
  EXPECT_EQ(Point(GameDefine::ModelPoint_Original), &mModel.GetTransform());
  EXPECT_EQ(Point(GameDefine::Dummy004), nullptr);
  EXPECT_EQ(Point(-1), nullptr);
}

TEST_F(GameDefineTest, FallsBackToTheNextBestBone) {
  Transform* spine1 = Add("Bip001 Spine1");
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_Spine2), spine1);

  Transform* weapon = Add("WQ");
  // Until WQ_2 exists, the point of the second weapon falls back to WQ.
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_Weapon2), weapon);
  Transform* second = Add("WQ_2");
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_Weapon2), second);
  EXPECT_EQ(Point(GameDefine::ModelPoint_Bip001_Weapon), weapon);
}

TEST(RoleLingdangeSkill, AnswersNothingWhileNoSlotIsTaken) {
  using Skills = GameDefine::RoleLingdangeSkill;
  Skills::Clear();
  EXPECT_EQ(Skills::GetSkillIDs(), std::nullopt);
  Skills::AddSkillID(4, 40);
  Skills::AddSkillID(0, 10);
  Skills::AddSkillID(4, 41);
  // Slot 4 was taken first and keeps its place when 41 replaces 40: the order is that of entry,
  // not of slot numbers.
  EXPECT_EQ(Skills::GetSkillIDs(), (std::vector<int64_t>{41, 10}));
  Skills::RemoveSkillID(4);
  Skills::RemoveSkillID(0);
  EXPECT_EQ(Skills::GetSkillIDs(), std::nullopt);
}

}  // namespace
}  // namespace game
