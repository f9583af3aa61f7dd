/*
 * Checks that the role's properties are read from the data object behind the role at the time of
 * the query, converted to the type asked for, and that the numbers fall back to 0 without a role
 * or its object.
 */
#include "session/role/RolePropQueryMgr.h"

#include "net/values/VarType.h"
#include "session/hubs/HubTest.h"
#include "session/role/EntityPropertyGetter.h"

namespace game {
namespace {

using RolePropQueryMgrTest = HubTest;

TEST_F(RolePropQueryMgrTest, ReadsTheRolesPropertiesWhileThereIsOne) {
  ReceiveTables();
  EnterScene();
  GameSceneObj& object = *mClient->GetSceneObj({1, 1});
  for (auto [name, value] : {std::pair("PKStatus", 300), {"IsMarriageMarch", -1}, {"DailyKillNpcExp", -5}})
    object.UpdateProperty(name, Var(VarType::Int, value));
  // The object has its properties by now, but no role stands on it yet.
  EXPECT_EQ(RolePropQueryMgr::PKStatus(), 0);

  RoleObject& role = AddRole({1, 1});
  EXPECT_EQ(RolePropQueryMgr::PKStatus(), 44);  // only the lowest byte counts
  // As a byte, -1 becomes 255, while the query below keeps its sign.
  EXPECT_EQ(RolePropQueryMgr::IsMarriageMarch(), 255);
  EXPECT_EQ(RolePropQueryMgr::DailyKillNpcExp(), -5);
  EXPECT_EQ(RolePropQueryMgr::LastObject(), ObjID::zero);
  EXPECT_TRUE(RolePropQueryMgr::Name().IsThere());
  object.UpdateProperty("Name", Var(VarType::Int, 3));
  EXPECT_FALSE(RolePropQueryMgr::Name().IsThere());  // a number is no name, and nil to scripts
  role.SetDataObject(nullptr);
  EXPECT_EQ(RolePropQueryMgr::PKStatus(), 0);
  EXPECT_EQ(EntityPropertyGetter::GetName(nullptr), "");
}

}  // namespace
}  // namespace game
