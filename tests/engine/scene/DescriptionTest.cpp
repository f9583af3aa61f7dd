/*
 * Checks what the engine does with components through their descriptions: setting fields from
 * authored XML, naming the place of a fault, calling operations by name and listing fields. The
 * authored tests parse text into an ObjectTree and build a template object from it. Expected texts
 * depend on the names, order and markers of the fields of Door and Hinge.
 */
#include "EngineTest.h"
#include "engine/core/Error.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/scene/Described.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

class DescriptionTest : public EngineTest {};

TEST_F(DescriptionTest, AuthoredTreesSetFieldsByNameAndCopiesReferToTheirOwnParts) {
  auto tree = ObjectTree::Parse(R"(<Tree>
    <Object name="house">
      <Door sign="No entry" state="Locked" hinge="post/pin" frame="post"/>
      <Object name="post"><Object name="pin"><Hinge Angle="30" turns="2"/></Object></Object>
    </Object></Tree>)",
                                "house.xml");
  Own<SceneObject> house = tree->BuildTemplate();
  // References inside the tree have to be redirected to the copy's parts. The loop therefore looks
  // up "post/pin" and "post" from each root in turn; a copy that still pointed into the template
  // would fail.
  SceneObject& copy = SceneObject::Copy(*house);
  for (SceneObject* object : {house.Get(), &copy}) {
    Door* door = object->Get<Door>();
    ASSERT_TRUE(door);
    EXPECT_EQ(door->sign, "No entry");
    EXPECT_EQ(door->state, DoorState::Locked);
    EXPECT_EQ(door->hinge->turns, 2);
    EXPECT_EQ(&door->hinge->GetSceneObject(),
              &object->GetTransform().FindChild("post/pin")->GetSceneObject());
    EXPECT_EQ(door->frame, object->GetTransform().FindChild("post"));
  }
  // Angle is a getter with a setter over a private member, so the attribute has to go through them
  // rather than to a plain field.
  EXPECT_EQ(house->Get<Door>()->hinge->Angle(), 30);
}

TEST_F(DescriptionTest, AFaultInAnAuthoredTreeNamesItsPlace) {
  struct Case {
    const char* component;
    const char* message;
  };
  // A field marked HIDDEN is reported just like one that doesn't exist. The path '.' means the
  // object itself, which has a Door but no Hinge.
  for (auto [component, message] : std::initializer_list<Case>{
           {"<Dor/>", "house.xml: there is no component type 'Dor' to add to 'x'"},
           {"<Door colour='red'/>", "house.xml: object 'x', Door colour: there is no such field"},
           {"<Door secret='1'/>", "house.xml: object 'x', Door secret: there is no such field"},
           {"<Door knocks='many'/>", "house.xml: object 'x', Door knocks: 'many' is not a number that fits"},
           {"<Door hinge='.'/>", "house.xml: object 'x', Door hinge: '.' has no Hinge"}}) {
    std::string text = fmt::format("<Tree><Object name='x'>{}</Object></Tree>", component);
    try {
      ObjectTree::Parse(text, "house.xml")->BuildTemplate();
      // Reached when no error came; the test goes on with the remaining cases.
      ADD_FAILURE() << component;
    } catch (const Error& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }
}

TEST_F(DescriptionTest, OperationsAreCalledByName) {
  SceneObject& object = SceneObject::Create("object");
  Door& door = object.Add<Door>();
  EXPECT_TRUE(object.Send("Open"));
  EXPECT_EQ(door.state, DoorState::Open);
  // Knock has two overloads, and the single number selects the one that adds it to `knocks`.
  EXPECT_TRUE(object.Send("Knock", 3));
  EXPECT_EQ(door.knocks, 3);
  // An unknown name merely returns false, while a known name with arguments that fit no overload
  // throws.
  EXPECT_FALSE(object.Send("Shut"));
  EXPECT_THROW(object.Send("Knock", "hard"), Error);
}

TEST_F(DescriptionTest, FieldsAreListedInTheirOrder) {
  std::string names;
  for (const FieldInfo& field : ClassInfo::Find("Door")->fields) names += std::string(field.name) + " ";
  // The order is that of declaration in Door. The static `doors` is included, `secret` is left out
  // for its marker, and `knocks` comes last because it stands after the functions.
  EXPECT_EQ(names, "sign codes state hinge frame doors knocks ");
}

}  // namespace
}  // namespace engine
