#pragma once

#include "ui/hud/HUDManager.h"
#include "units/base/IUnitObject.h"

namespace game {

// The small things that players and NPCs have alike: the label, the shadow, the cells that they block.

inline constexpr int kFullHealth = 100;              // of the property "HpRatio"
inline constexpr const char* kNamelessHero = "107";  // the text for a role that has no name of its own yet

// A label from the pool becomes the unit's, in place of any that it has; null when there is none of the kind.
HIDDEN HUD* TakeLabel(IUnitObject& unit, HUDManager::HUDType kind);
HIDDEN void GiveLabelBack(IUnitObject& unit);

// The dark disc under a unit.
struct HIDDEN ShadowDisc {
  static const std::string& Path();
  static void Attach(SceneObject& disc, IUnitObject& unit);
  static float LayOnGround(SceneObject& disc,
                           const IUnitObject& unit);  // returns how high above it the unit is
  // For each frame. A jump lays the disc below its unit, and can end in the air: on a cart, at a tree.
  static void BringBack(const IUnitObject& unit);
};

// The marker of a locked target, as its unit holds it: a white frame and a red selection.
struct HIDDEN LockMarker {
  Ref<SceneObject>& root;
  Ref<Transform>&white, &red;

  void Attach(SceneObject& marker, IUnitObject& unit, float scale, const Vector3& offset);
  void Show(ClientConstDefine::LOCKEFFECTTYPE status);
  // The unit's answer to the event "MainPanel_LockTarget".
  void FollowLock(IUnitObject& unit, const Value& lockedIdent);
};
HIDDEN LockMarker MarkerOf(auto& unit) {
  return {unit.mTargetEffect, unit.mTargetEffectWhite, unit.mTargetEffectRed};
}

// Marks a unit that the role has locked before it could be marked: its marker was loading, or a shot of
// the camera ran.
HIDDEN void MarkAsLocked(IUnitObject& unit);

// A player of the role's team who doesn't duel with it.
HIDDEN bool IsTeammate(IUnitObject& unit);

// The cells into which no skill pushes the role: those of this frame and of the one before.
struct HIDDEN BlockedCells {
  std::vector<int>&current, &last;

  void Age();  // frees the last ones, and the current ones take their place
  void BlockAround(const IUnitObject& unit);
  void FreeAll();
};

}  // namespace game
