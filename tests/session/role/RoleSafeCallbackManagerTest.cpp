/*
 * Tests two layers of callbacks. BindPropManager ties a callback to an identity and a property
 * name and calls it when that property is reported as changed. RoleSafeCallbackManager keeps what
 * is asked for the role, also before there is one, and SafeReset carries it over to the role's
 * present object. The tests send changes and server messages, then compare the lines that a Panel
 * has written, in order.
 */
#include "session/role/RoleSafeCallbackManager.h"

#include "session/hubs/HubTest.h"
#include "session/hubs/IRecord.h"
#include "session/hubs/RecordSystem.h"

namespace game {
namespace {

// Writes down what it hears: the object's identity, or a plain word when no object is passed,
// which tells a call at binding time from one after a change. The list belongs to the test and
// must outlive the panel. Through act a test can bind and unbind while callbacks are running.
class Panel : public Object, public IRecord {
 public:
  explicit Panel(std::vector<std::string>& heard) : mHeard(heard) {}

  void OnLevel(GameSceneObj* object) { mHeard.push_back(object ? object->GetObjId().ToString() : "level"); }
  void OnExp(GameSceneObj*) {
    mHeard.push_back("exp");
    if (act) act();
  }

  void on_record_table(int) override {}
  void on_record_add_row(const std::string& record, int, int) override { mHeard.push_back(record); }
  void on_record_remove_row(const std::string&, int) override {}
  void on_record_remove_row_before(const std::string&, int) override {}
  void on_record_grid(const std::string&, int) override {}
  void on_record_single_grid(const std::string&, int, int) override {}
  void on_record_clear(const std::string&) override {}

  std::function<void()> act;

 private:
  std::vector<std::string>& mHeard;
};

class RoleSafeCallbackManagerTest : public HubTest {
 protected:
  RoleSafeCallbackManagerTest() {
    ReceiveTables();
    EnterScene();
    // Puts a second object, 2-1, into the scene, to which the role can move.
    Receive(ServerMessage(106)
                .Object(2, 1)
                .I32(0)
                .Position(0, 0, 0, 0)
                .Destination(0, 0, 0, 0, 0, 0, 0, 0)
                .I16(0));
  }
  // Bindings are static and would otherwise reach into the next test.
  ~RoleSafeCallbackManagerTest() override { BindPropManager::Clear(); }

  // What is heard when a property of the object changes.
  std::string Change(const ObjID& ident, const std::string& prop) {
    BindPropManager::CallBackProp(ident, prop);
    return Heard();
  }
  std::string AddRow(int ident) {
    return Hear(ServerMessage(116).U8(0).Object(ident, 1).I16(0).I16(0).I16(1).U8(1).I16(2).Text("x"));
  }

  RoleSafeCallbackManager& manager = *RoleSafeCallbackManager::Instance;
  // The order of these members matters: the delegates below are built from the panel, so it must
  // exist first.
  Own<Panel> mPanel = Make<Panel>(heard);
  const BindCallBackDelelage onLevel{mPanel.Get(), &Panel::OnLevel}, onExp{mPanel.Get(), &Panel::OnExp};
};

TEST_F(RoleSafeCallbackManagerTest, PropertiesCallBackInTheOrderOfTheirBinding) {
  const ObjID ident{1, 1};
  RoleObject& role = AddRole(ident);
  EXPECT_TRUE(BindPropManager::BindProp(&role, "Level", onLevel, true));
  BindPropManager::BindProp(ident, "Level", onExp, false, nullptr);
  // This callback is bound already. It is called at once, with the null object it was given, but
  // the binding isn't doubled: the next change is heard as 1-1 just once.
  BindPropManager::BindProp(ident, "Level", onLevel, true, nullptr);
  EXPECT_EQ(Heard(), "1-1\nlevel");
  BindPropManager::CallBackProp(&role, "Level");
  EXPECT_EQ(Heard(), "1-1\nexp");
  EXPECT_EQ(Change(ident, "level") + Change({2, 1}, "Level"), "");

  // One that is bound by a callback takes part; one that is unbound doesn't.
  mPanel->act = [&] {
    // OnLevel has had its turn when OnExp replaces both bindings by a new one in front, so the
    // round ends with exp.
    BindPropManager::UnBindAllProp(ident);
    BindPropManager::BindProp(ident, "Level", onLevel, false, nullptr);
  };
  EXPECT_EQ(Change(ident, "Level"), "1-1\nexp");
  // A delegate built anew unbinds the old one, since target and method decide, not the delegate
  // object. The second attempt finds nothing.
  EXPECT_TRUE(BindPropManager::UnBindProp(&role, "Level", {mPanel.Get(), &Panel::OnLevel}, false));
  EXPECT_FALSE(BindPropManager::UnBindProp(&role, "Level", onLevel, false));
  EXPECT_FALSE(BindPropManager::IsHaveBind(ident));

  EXPECT_FALSE(BindPropManager::BindProp(&role, "", onLevel, true));
  EXPECT_FALSE(BindPropManager::BindProp(nullptr, "Level", onLevel, true));
  EXPECT_TRUE(Logged("error:|"));
}

TEST_F(RoleSafeCallbackManagerTest, RequestsWaitForTheRole) {
  manager.BandProp("Level", onLevel, true);
  // Asked twice, but heard once below.
  manager.BandProp("Level", onLevel, true);
  manager.BandProp("Exp", onExp, true);
  manager.UnBandProp("Exp", onExp);  // only forgotten: it is bound all the same
  manager.RegisterRecord("Items", mPanel.Get());
  Frames(2);
  AddRole({1, 1});
  Frame();
  EXPECT_EQ(Heard(), "");
  EXPECT_TRUE(manager.ContainsProp("Level", onLevel));
  EXPECT_FALSE(manager.ContainsRecord("Items", mPanel.Get()));

  // A role alone doesn't bring the waiting requests to life. SafeReset does, and not at once but
  // in the next frame; until then nothing is heard and the record isn't registered.
  manager.SafeReset();
  EXPECT_EQ(Heard(), "");
  Frame();
  EXPECT_EQ(Heard(), "level\nexp");
  EXPECT_TRUE(manager.ContainsRecord("Items", mPanel.Get()));
  EXPECT_EQ(Change({1, 1}, "Level"), "1-1");
  EXPECT_EQ(Change({1, 1}, "Exp"), "exp");
  EXPECT_EQ(AddRow(1), "Items");
}

TEST_F(RoleSafeCallbackManagerTest, CallbacksFollowTheRoleToItsNextObject) {
  RoleObject& role = AddRole({1, 1});
  manager.BandProp("Level", onLevel, true);
  manager.BandProp("Exp", onExp, true);
  manager.RegisterRecord("Items", mPanel.Get());
  // With a role present the requests are bound right away; what that made heard is thrown away
  // here.
  Heard();
  mPanel->act = [&] { manager.BandProp("Name", onLevel, false); };  // in the middle of the move
  SceneObject::DestroyNow(role);
  manager.SafeReset();  // nobody to move to yet
  EXPECT_EQ(Heard(), "");

  AddRole({2, 1});
  // Requests that were bound before move within this call, without another frame. The first object
  // then falls silent, and Name, bound by act during the move, is heard from 2-1 as well.
  manager.SafeReset();
  EXPECT_EQ(Heard(), "level\nexp");
  EXPECT_EQ(Change({1, 1}, "Level") + AddRow(1), "");
  EXPECT_EQ(Change({2, 1}, "Level"), "2-1");
  EXPECT_EQ(Change({2, 1}, "Name"), "2-1");
  EXPECT_EQ(AddRow(2), "Items");

  manager.UnBandProp("Level", onLevel);
  manager.Clear();
  EXPECT_FALSE(manager.ContainsProp("Exp", onExp));
  EXPECT_FALSE(BindPropManager::IsHaveBind({2, 1}));
  EXPECT_EQ(AddRow(2), "");
}

}  // namespace
}  // namespace game
