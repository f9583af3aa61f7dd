-- What the panels of the chapters and the daily activities leave to scripts: the way to an activity, the hard levels,
-- the red dots and the beginning of a level.

local Ui = require 'Ui'

Dungeons = { MESSAGE = CopyDataProvider.MSG_CLIENT_CUSTOMMSG_CHAPTER, ENTER = 1, LEAVE = 2 }
local PROGRESS, KINDS_TAB, HARD_KIND = 4, '3', 2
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

local function show_hard_levels(area)
  GameTools.SafeActive(area, true)
  local list = Ui.within(area)
  Ui.rows(list, 'Level', ChapterData.GetEliteCopyList(), function(path, level)
    Ui.text(list, path .. '/Text', TextData.GetText(level.Name))
    Ui.click(list, path, function() Ui.open('CopyLevelInfoPanel', level.Id) end)
  end)
end
events:AddEventListener('openElitePanel', show_hard_levels)

local open_hard_kind = Patch.Original(JuanzhouPanel, 'openElitePanel')
Patch.Set(JuanzhouPanel, 'openElitePanel', function(panel, tab)
  open_hard_kind(panel, tab)
  if panel.mElitePanelObj then show_hard_levels(panel.mElitePanelObj) end
end)

-- A door opens the kinds of copies by itself. The frame that they bring would begin with the chapters.
local start_kinds = Patch.Original(JuanzhouPanel, 'OnStart')
Patch.Set(JuanzhouPanel, 'OnStart', function(panel, args)
  if not GUIManager.Instance:HasView('NewNinjaDelegaPanel') then
    IView.SetUIData('NewNinjaDelegaPanel', true)
    NinjaDelegaDataProvider.NinjaDelegaStr = KINDS_TAB
    panel.mCheckType = HARD_KIND
  end
  start_kinds(panel, args)
end)

-- The red dots of the frame's tabs wait to be told of a change.
local DOT_EVENTS = { [CopyDataProvider.Copy_MainChapterTable] = 'ZhangJieGetStateEvent',
                     [CopyDataProvider.Copy_Table_Pass] = 'ZhangJieGetStateEvent',
                     ninja_delega_activity_rec = 'DailyTaskRedEvent' }
local listening = Ui.subscriptions()
events:AddEventListener('SceneLoaded', function()
  listening.clear()
  for record, event in pairs(DOT_EVENTS) do listening.record(record, function() events:DispatchEvent(event) end) end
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
