/*
 * Runs Lua against the living game to check what scripts can reach and replace. The scripts put
 * functions of their own in place of the game's with Patch.Set and take them away with
 * Patch.Remove, as a patch left behind would reach into whatever runs next. A failed assert in Lua
 * comes out of Lua() as an exception, which EXPECT_NO_THROW turns into a failure.
 */
#include "actions/ActionTest.h"

namespace game {

namespace {

class ActionsForScriptsTest : public ActionTest {};

TEST_F(ActionsForScriptsTest, ScriptsReachWhatIsDescribedOutOfTheOrdinary) {
  // Each script runs by itself and is printed when it fails. The third gives its curve's keys out
  // of order, time 1 before time 0; Lua counts from 1, so the value 10 in keys[2] shows that they
  // were sorted. Both curves are straight lines from 0 to 10, hence 2.5 at 0.25. In the last, a
  // point 0.1 beyond the hit must lie inside the wall, though the ray's direction has length 2.
  for (const char* code : {
           R"(local role, entered = UnitObjectManager.Instance.mRoleObject, {}
              for name, class in pairs { FSMSTATE_RUN = FSMStateRun, FSMSTATE_CS = FSMStateCS, FSMSTATE_HURT = FSMStateHurt } do
                Patch.Set(class, 'EnterState', function(state) entered[state.FSMSTATE] = true end)
                role.FSMComponent:EnterState(name)
                Patch.Remove(class, 'EnterState')
                assert(entered[name], name)
              end
              assert(LinkNpcManager().linkState == LinkState.NULL))",
           R"(local role = UnitObjectManager.Instance.mRoleObject
              for _, test in ipairs { 'isAttack', 'isSkill', 'isSocialActions' } do
                Patch.Set(AnimatorComponent, test, function() return true end)
                assert(role.AnimatorComponent[test], test)
                Patch.Remove(AnimatorComponent, test)
              end
              Patch.Set(UnitObjectManager, 'SKILLSTAGE_EFFECT', print)
              Patch.Remove(UnitObjectManager, 'SKILLSTAGE_EFFECT'))",
           R"(local curve = Curve { Curve.Key(1, 10, 10, 10), Curve.Key(0, 0, 10, 10) }
              assert(curve:Evaluate(0.25) == 2.5 and Curve.Linear(0, 0, 1, 10):Evaluate(0.25) == 2.5)
              local holder = SceneObject.Create('Corpse'):Add(FightCurveComponent)
              holder.mDeadSpeedCurve = curve
              assert(holder.mDeadSpeedCurve.keys[2].value == 10)
              local fade = Gradient { Gradient.Key(0, Color(0, 0, 0)), Gradient.Key(1, Color(1, 0, 0)) }
              assert(fade:Evaluate(0.5).r == 0.5))",
           R"(local ray = Ray(Vector3(-15, 1, -20), Vector3(0, 0, 2))
              local hit = Physics.CastRay(ray.origin, ray.direction)
              local wall = hit.collider.Bounds
              assert(wall.Size.x == 20 and wall.Min.z == -16 and wall:Contains(ray:At(hit.distance + 0.1)))
              assert(hit.collider:InstanceNumber() ~= hit.collider.SceneObject:InstanceNumber()))",
       })
    EXPECT_NO_THROW(Lua(code)) << code;
}

TEST_F(ActionsForScriptsTest, AScriptMayTakeAwayWhatIsInUse) {
  // Both patches pull something away from under a running call: PlayFlyUp clears the flight that
  // FlyUp is working on, and Transform drops the camera's role during AutoFollow. pcall lets
  // AutoFollow fail without ending the script, so that the last patch is removed either way.
  Lua(R"(local role, camera = UnitObjectManager.Instance.mRoleObject, CameraManager.Instance
         Patch.Set(AnimatorComponent, 'PlayFlyUp', function() role.FlyComponent:Clear() end)
         role.FlyComponent:StartFly(role.Position + Vector3(0, 0, 5), 5)
         role.FlyComponent:FlyUp()
         Patch.Remove(AnimatorComponent, 'PlayFlyUp')
         role.FlyComponent.UnitObject = role
         Patch.Set(IUnitObject, 'Transform', function(unit)
           camera.mRole = nil
           return Patch.Original(IUnitObject, 'Transform')(unit)
         end)
         pcall(camera.AutoFollow, camera)
         Patch.Remove(IUnitObject, 'Transform'))");
  // These are 3 frames, after which the camera must have a role again.
  Run(0.1);
  EXPECT_NO_THROW(Lua("assert(CameraManager.Instance.mRole)"));
}

}  // namespace

}  // namespace game
