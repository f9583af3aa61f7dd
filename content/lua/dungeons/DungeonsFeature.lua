-- What the panels of the chapters and the daily activities leave to scripts: the way to an activity, the hard levels,
-- and the beginning of a level.

local Ui = require 'Ui'

Dungeons = { MESSAGE = CopyDataProvider.MSG_CLIENT_CUSTOMMSG_CHAPTER, ENTER = 1, LEAVE = 2 }
local PROGRESS = 4
local events = ClientEventManager.Instance

require('MainMenu').add { order = 40, text = 'Menu_Activities', panel = 'NewNinjaDelegaPanel' }

-- An activity's row names its panel, the panel's data ("CustomType"), and the place to walk to first.
local function go_to(activity)
  Ui.close('NewNinjaDelegaPanel')
  local data = tonumber(activity.CustomType)
  if activity.SceneID ~= 0 then
    FindPathManager.Instance:FindPathByLua(FindPathType.FindPathType_Daily, activity.NpcId, activity.Pos, activity.SceneID,
                                           data, activity, activity.PanelName, false, ObjID())
  elseif activity.PanelName ~= '' then
    Ui.open(activity.PanelName, data)
  end
end

for _, event in ipairs { 'onClickGoTo2lua', 'ShowMessageBoxView' } do
  events:AddEventListener(event, function(type_and_id)
    go_to(NinjaDelegaData.GetDailyItemByID(tonumber(type_and_id:match(',(%d+)'))))
  end)
end
Patch.Set(JuanzhouPanel, 'ShowMessageBoxView', function(_, state) go_to(state.conf) end)

events:AddEventListener('openElitePanel', function(object)
  local list = Ui.within(object)
  Ui.rows(list, 'Level', ChapterData.GetEliteCopyList(), function(path, level)
    Ui.text(list, path .. '/Text', TextData.GetText(level.Name))
    Ui.click(list, path, function() Ui.open('CopyLevelInfoPanel', level.Id) end)
  end)
end)

-- A chapter's scene keeps the loading screen for a story to take it away; these levels begin without one.
events:AddEventListener('SceneLoaded', function()
  if ChapterData.GetCopyDataBySceneID(GameSceneManager.Instance.SceneId) then Ui.close('LoadingPanel') end
end)

local function on_message(values)
  if values:GetInt(2) ~= PROGRESS then return end
  Dungeons.run = { level = ChapterData.GetCopyDataByID(values:GetInt64(3)), foes = values:GetInt(4) }
  events:DispatchEvent('DungeonProgress')
end
events:AddEventListener('SceneStartLoading', function() Dungeons.run = nil end)

return { messages = { [Dungeons.MESSAGE] = on_message } }
