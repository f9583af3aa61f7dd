-- The fight panel's switch for automatic fighting.

local QuestFights, Ui = require 'QuestFights', require 'Ui'

local PANEL, SWITCH = 'JoyStickPanel', 'RB/RB/AutoFight'
local events = ClientEventManager.Instance

local function role() return UnitObjectManager.Instance.mRoleObject end
local function is_on() return role() and role().AutoFightComponent and role().AutoFightComponent.AutoFight end

local function light(on)
  local panel = GUIManager.Instance:GetView(PANEL)
  if panel then Ui.show(panel, SWITCH .. '/On', on) end
end

-- A quest isn't in hand either once the player has ended its fight.
local function switch()
  local is_for_quest = QuestManager.isQuestOpenAutoFight
  UnitObjectManager.Instance:SetAutoFight(not is_on())
  if is_for_quest then events:DispatchEvent('CloseExcuteTaskEffect') end
end

events:AddEventListener('Show_Panel', function(name)
  if name ~= PANEL then return end
  Ui.click(GUIManager.Instance:GetView(PANEL), SWITCH, switch)
  light(is_on())
end)

events:AddEventListener('AutoFight_True', function()
  -- Where a scene limits how far the role strays, that counts from here.
  if role() then role().LastAutoFightPos = role().Position end
  light(true)
end)
events:AddEventListener('AutoFight_False', function() light(false) end)
events:AddEventListener('SceneLoaded', function() light(is_on()) end)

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
    QuestFights.end_needless()  -- the last enemy may have fallen as the connection was lost
  end)
end)
