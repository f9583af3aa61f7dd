#pragma once

#include <string>

#include "engine/core/Value.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class GameSceneObj;
class IUnitObject;

// Small steps that the panels of the main screen share.

HIDDEN void TurnUpTo(Transform& transform, const Vector2& direction);
HIDDEN ObjID IdentIn(const Value& value);  // null when it holds anything else
HIDDEN bool IsTrue(const Value& value);

// The role's mirrored object; without one, an object whose properties are all empty.
HIDDEN const GameSceneObj& RoleMirror();

// An object's health or mana.
struct HIDDEN Supply {
  // By its property, "Hp" or "Mp"; the maximum is the sum of two more.
  Supply(const GameSceneObj& object, const std::string& property);
  float ShareOf(double amount) const { return float(amount / double(Divisor())); }
  int64_t Divisor() const { return maximum ? maximum : 1; }
  void Show(Image& fill, Text& text) const;  // as amounts are formatted
  void ShowPlainly(Image& fill, Text& text) const;

  int64_t current = 0, maximum = 0;
};
HIDDEN std::string AmountText(int64_t amount);

// A tap on an NPC breaks the automatic questing; true when the role is then to walk there.
HIDDEN bool BeginNpcClick(IUnitObject* npc);
HIDDEN void WalkToNpc(IUnitObject& npc);  // to talk, or for what else its script offers
HIDDEN void WalkToOpen(IUnitObject& npc, const std::string& panel);

}  // namespace game
