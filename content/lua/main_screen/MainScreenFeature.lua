-- Keeps the quests' marks on the map and the team's tab up to date, and offers the jump points of the scenes that have any.

local Ui = require 'Ui'

local events = ClientEventManager.Instance

require('MainMenu').add { order = 96, text = 'Help_Title', panel = 'Game2helpPanel' }
require('MainMenu').add { order = 97, text = 'Setting_Title', panel = 'SettingPanel' }

events:AddEventListener('UpdateMapTaskNpcIcon', function() MapDataProvider.OnUpdateMapTaskNpcIcon() end)

events:AddEventListener('SceneLoaded', function()
  local HIGHEST_LEVEL = 65535  -- the panel itself waits for the level
  if PlayerSnatch.GetJumpPointsBySceneAndLevel(GameSceneManager.Instance.SceneId, HIGHEST_LEVEL) then Ui.open('JumpLocationPointerPanel') end
end)

-- The offer to revive closes with a lost connection and with the scene, and the role may come back as dead as before.
for _, event in ipairs { 'AddObjRole', 'SceneLoaded' } do
  events:AddEventListener(event, function()
    local panel = GUIManager.Instance:GetView('MainLeftPanel')
    if panel and UnitObjectManager.Instance.mRoleObject and RolePropQueryMgr.Dead == 1 then panel:OnDeadChanged(nil) end
  end)
end

-- The team's tab learns from the scripts when to look at its voice buttons, and the health of new members must be asked
-- for. The timer makes one request of a burst of changes, once their rows are there.
local function on_team_changed()
  TimerManager.Instance:AddOnceTimer('TeamChanged', 0.3, function()
    events:DispatchEvent('TeamPeopleChangeEvent')
    if TeamDataProvider.GetTeamNum() > 1 then TeamDataProvider.sendSyncTeamHPMP() end
  end)
end

return Ui.while_playing(function(listening) listening.record('team_rec', on_team_changed) end)
