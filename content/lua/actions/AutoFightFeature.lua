-- The fight panel's switch for automatic fighting.

local Ui = require 'Ui'

local PANEL, SWITCH = 'JoyStickPanel', 'RB/RB/AutoFight'
local FIGHT, CATCH, UNDER_WAY = 1, 31, 1
local events = ClientEventManager.Instance

local function role() return UnitObjectManager.Instance.mRoleObject end
local function is_on() return role() and role().AutoFightComponent and role().AutoFightComponent.AutoFight end

local function light(on)
  local panel = GUIManager.Instance:GetView(PANEL)
  if panel then Ui.show(panel, SWITCH .. '/On', on) end
end

events:AddEventListener('Show_Panel', function(name)
  if name ~= PANEL then return end
  Ui.click(GUIManager.Instance:GetView(PANEL), SWITCH, function() UnitObjectManager.Instance:SetAutoFight(not is_on()) end)
  light(is_on())
end)

events:AddEventListener('AutoFight_True', function()
  -- Where a scene limits how far the role strays, that counts from here.
  if role() then role().LastAutoFightPos = role().Position end
  light(true)
end)
events:AddEventListener('AutoFight_False', function() light(false) end)
events:AddEventListener('SceneLoaded', function() light(is_on()) end)

-- A fight that a quest has begun ends with the last enemy that any quest wants.
local function end_needless_fight()
  if not QuestManager.isQuestOpenAutoFight then return end
  local _, steps = QuestData.GetServerData({}, {})
  for _, step in ipairs(steps) do
    local criterion = QuestCriteriaData.GetQuestCriteriaItem(step.subTaskId)
    local is_fought_for = criterion and (criterion.CriteriaType == FIGHT or criterion.CriteriaType == CATCH)
    if is_fought_for and step.subTaskState == UNDER_WAY then return end
  end
  UnitObjectManager.Instance:SetAutoFight(false)
  events:DispatchEvent('CloseExcuteTaskEffect')
end

-- The role is made anew after a dropped connection, and is set up at peace. It fights on then, also when the connection
-- drops again meanwhile.
local FIGHT_ON, SECONDS_TO_SET_UP = 'FightOn', 1
local fought = false
events:AddEventListener('EntryScene', function()
  local travels = role() and role().IsTransfer  -- which would end the fight
  fought = not travels and (is_on() or TimerManager.Instance:HasTimer(FIGHT_ON))
  TimerManager.Instance:RemoveTimer(FIGHT_ON, true)
end)
events:AddEventListener('Reconnect', function()
  if not fought then return end
  TimerManager.Instance:AddOnceTimer(FIGHT_ON, SECONDS_TO_SET_UP, function()
    local is_for_quest = QuestManager.isQuestOpenAutoFight
    UnitObjectManager.Instance:SetAutoFight(true)
    QuestManager.isQuestOpenAutoFight = is_for_quest
    end_needless_fight()  -- the last enemy may have fallen as the connection was lost
  end)
end)

return Ui.while_playing(function(listening) listening.record('QuestCriteriaRecord', end_needless_fight) end)
