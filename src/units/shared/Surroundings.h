#pragma once

#include "app/events/RaiseEvent.h"
#include "engine/core/Lists.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "units/base/IUnitObject.h"
#include "world/loading/SceneMode.h"

namespace engine {
class Camera;
}

namespace game {

class GameClient;
class GameScene;

// What units, their components and their manager keep asking of the rest of the client.

// A unit's mirrored object; without one, an object whose properties are all empty.
HIDDEN const GameSceneObj& MirrorOf(const IUnitObject& unit);
HIDDEN bool IsHiddenByServer(const IUnitObject& unit);
HIDDEN IUnitObject* UnitIn(const Value& value);  // null when it holds anything else
HIDDEN bool IsPartner(IUnitObject* unit);
HIDDEN GameClient* MirrorNow();  // null without a session
HIDDEN GameScene* SceneNow();    // null outside a scene
HIDDEN SceneMode SceneModeNow();
HIDDEN Camera* CameraNow();  // the one that shows the scene, or null
HIDDEN bool RecordHas(const GameSceneObj& object, const std::string& record, int column, int64_t value);
HIDDEN bool RecordHas(const GameSceneObj& object, const std::string& record, int column,
                      const std::string& text);
HIDDEN bool QualityIs(std::string_view tier);
HIDDEN bool InCutscene();
HIDDEN bool JoystickMoves();  // the own role

HIDDEN Vector3 OnGround(const Vector3& point, float searchUp = 0.5f);
HIDDEN Vector3 NearestGround(const Vector3& point);  // also above it; the point itself when there is none
// These two also forget the instances.
HIDDEN void GiveToPool(Ref<SceneObject>& instance);
HIDDEN void GiveToPool(std::vector<Ref<SceneObject>>& instances);
HIDDEN void GiveLateToPool(SceneObject* instance);  // what has arrived when nobody wants it any more
HIDDEN void PlaySoundOn(int sound, IUnitObject* unit);
// Effects of the table at the unit's bones, if there is a unit, and where it stands; then one by its path,
// which lasts for 3 seconds or, if it loops, follows the unit until its keeper ends it.
HIDDEN void PlayEffectOn(IUnitObject* unit, int effectId, const GameObjectDelegate& shown = {});
HIDDEN void PlayEffectAt(IUnitObject& unit, int effectId);
HIDDEN void PlayEffectFile(IUnitObject& unit, const std::string& path, bool loop,
                           const GameObjectDelegate& shown);
HIDDEN void ForceAction(IUnitObject& unit, const std::string& action,
                        bool replay = true);  // if it can play any
HIDDEN void ForceIdle(IUnitObject& unit);     // "NormalIdle" or else "Idle", as far as its model has them
HIDDEN bool HasAction(const IUnitObject& unit, std::string_view action);
HIDDEN bool IsHurtOrCasting(const IUnitObject& unit);

inline bool IsNearlyZero(float number) {
  return std::abs(number) < 1e-6f;
}

// Whether this frame is one of every so many, counted in the usual ones of 1/30 s (Time::UsualFrames).
HIDDEN bool EveryFrames(int count);

template <class Label>
Label* LabelOf(const IUnitObject& unit) {
  return dynamic_cast<Label*>(unit.HudComponent.GetObject());
}

}  // namespace game
