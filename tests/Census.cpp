/*
 * Gathers counts from the event manager, from Lua tables and from the scene's roots into one map,
 * keyed by name.
 */
#include "Census.h"

#include "app/events/ClientEventManager.h"
#include "app/scripting/LuaManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"

namespace game {

Census TakeCensus() {
  LuaManager& scripts = *LuaManager::Instance;
  // The script can only leave its counts in Lua globals, so it has to run before they are read
  // below.
  scripts.ExcuteLua(R"(
    census_timers, census_bundles = 0, #AssetsBundleManager4.Bundle.mAssetsABDic
    for name in pairs(TimerManager.Instance.mTimerDic) do  -- but for those of patrols, which rest by lot
      if not name:find('PatrolNpcRest') then census_timers = census_timers + 1 end
    end)");
  Census census{{"listeners", ClientEventManager::Instance->ListenerCount()},
                {"timers", scripts.GetGlobalLuaValue<int>("census_timers")},
                {"bundles", scripts.GetGlobalLuaValue<int>("census_bundles")}};
  // The entry starts at 0 when it is first added to; without any root it is missing.
  for (const Own<SceneObject>& root : Scenes::Roots())
    census["components"] += int(root->GetAll<Component>(true).size());
  return census;
}

}  // namespace game
