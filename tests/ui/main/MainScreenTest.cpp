/*
 * Runs Lua against the panels of the main screen and brings the result back as text through the
 * global `answer`.
 */
#include "ui/main/MainScreenTest.h"

#include "app/scripting/LuaManager.h"
#include "engine/ui/graphics/Image.h"

namespace game {

std::string MainScreenTest::Lua(const std::string& script) {
  // A script that raises an error midway leaves `answer` at 'failed', while nil and false both
  // come back as ''.
  LuaManager::Instance->ExcuteLua(R"(
    local panels = GUIManager.Instance
    local left, fight, map = panels:GetView('MainLeftPanel'), panels:GetView('MainFightPanel'), panels:GetView('MiniMapPanel')
    answer = 'failed'
    answer = tostring((function() )" +
                                  script + " end)() or '')");
  return LuaManager::Instance->GetGlobalLuaValue<std::string>("answer");
}

float MainScreenTest::FillAt(const std::string& path) {
  return Widget(path) ? Widget(path)->Get<Image>()->FillAmount() : -1;
}

}  // namespace game
