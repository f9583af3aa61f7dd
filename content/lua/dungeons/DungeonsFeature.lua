-- What the panels of the chapters and the daily activities leave to scripts: the way to an activity, the hard levels,
-- the red dots and the beginning of a level.

local Server, Ui = require 'Server', require 'Ui'

Dungeons = { MESSAGE = CopyDataProvider.MSG_CLIENT_CUSTOMMSG_CHAPTER, ENTER = 1, LEAVE = 2,
             TOWER = 70501000, PRACTICE = 70601000 }  -- plus the number of a floor or a practice: its id as a level
local PROGRESS, WEEK, KINDS_TAB, HARD_KIND, PRACTICE_ACTIVITY = 4, 7, '3', 2, 43
local events = ClientEventManager.Instance

require('MainMenu').add { order = 40, text = 'Menu_Activities', panel = 'NewNinjaDelegaPanel' }

function Dungeons.enter(level, from_level)
  if RolePropQueryMgr.Level < from_level then return Ui.tip('UINinjaDelegaDesc_13', from_level) end
  Server.ask(Dungeons.MESSAGE, Dungeons.ENTER, level)
  for _, panel in ipairs { 'CopyLevelInfoPanel', 'NewNinjaDelegaPanel' } do Ui.close(panel) end
end

local function name_of(level)
  local row = ChapterData.GetCopyDataByID(level) or MultiSceneData.GetItemByID(level)
    or PracticePartnerData.mPracticePartnerDic[level - Dungeons.PRACTICE]
  return row and TextData.GetText(row.Name) or Ui.say('UI_Tower_Floor', level - Dungeons.TOWER)
end

-- An activity's row names its panel, the panel's data ("CustomType"), and the place to walk to first.
function Dungeons.go_to(activity)
  Ui.close('NewNinjaDelegaPanel')
  if activity.NeedTeam > 0 and RolePropQueryMgr.TeamID == 0 then
    Ui.tip 'Comrade_Alone'
    return Ui.open 'JoinGroupPanel'
  end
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
    Dungeons.go_to(NinjaDelegaData.GetDailyItemByID(tonumber(type_and_id:match(',(%d+)'))))
  end)
end
Patch.Set(JuanzhouPanel, 'ShowMessageBoxView', function(_, state) Dungeons.go_to(state.conf) end)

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

-- The story's panel may have been left at its own hard levels.
local open_story_kind = Patch.Original(JuanzhouPanel, 'openCopyPanel')
Patch.Set(JuanzhouPanel, 'openCopyPanel', function(panel, tab)
  open_story_kind(panel, tab)
  local story = GUIManager.Instance:GetView('CopyPanel')
  if story then story:OnClikcType1(nil) end
end)

-- The cards of the copies for one have only a picture for a name, and a colon behind the space of "Activity ".
local show_card = Patch.Original(OnePeopleActivityItemRender, 'setData')
Patch.Set(OnePeopleActivityItemRender, 'setData', function(card, data)
  show_card(card, data)
  local parts, points = Ui.within(card:getObject()), card.activeTx.Content:gsub(' :', ': ')
  Ui.text(parts, 'Frame/Name', TextData.GetText(card.mdata.conf.ActivityName))
  Ui.text(parts, 'Frame/activeTex', points)
end)

-- The partners' practice unfolds beside its card at the first tap, in place of the details of another activity.
local practice
events:AddEventListener('PracticePartnerRender', function(area)
  practice = Ui.within(area)
  local kinds = GUIManager.Instance:GetView('JuanzhouPanel')
  if kinds.OnePeoItemData.activityId ~= PRACTICE_ACTIVITY then kinds.mPraticepartnerState = true end
end)
events:AddEventListener('PraticePartnerCloseRender', function(unfolded)
  Ui.show(practice, 'Window', unfolded)
  if not unfolded then return end
  local kinds = GUIManager.Instance:GetView('JuanzhouPanel')
  kinds.mDungeonPanel.SceneObject:SetActive(true)  -- the rewards' cells find their parts once they are shown
  kinds.mDetail.SceneObject:SetActive(false)
  local rules = PracticePartnerData.mPracticePartnerDic[1]
  Ui.text(practice, 'Window/Name', rules.Name)
  Ui.text(practice, 'Window/Help', rules.SimpleString .. '\n' .. rules.HelpString)
  Ui.rows(practice, 'Window/Band', PracticePartnerData.mPartnerAtionPointDic[rules.Difficulty], function(path, band)
    Ui.text(practice, path .. '/Text', Ui.say('UI_Daily_Points', band.Points))
    Ui.items(practice, path .. '/Item', RewardData.GetItem(band.Reward).Items)
  end)
  Ui.click(practice, 'Window/Enter', function() Dungeons.enter(Dungeons.PRACTICE + rules.ID, 0) end)
end)

local function enter_as_team(copy, asks_first)
  if #TeamDataProvider.GetTeamDataList({}, true) < copy.MinPlayer then
    Ui.tip('UI_Copy_TeamOf', copy.MinPlayer)
    return Ui.open('JoinGroupPanel')
  end
  local function enter() Dungeons.enter(copy.ID, 0) end
  if not asks_first then return enter() end
  Ui.ask('UI_Copy_Enter', 'UI_Copy_AskEnter', enter, TextData.GetText(copy.Name))
end
events:AddEventListener('MorePeoplePanel', function(area)
  GameTools.SafeActive(area, true)
  local list = Ui.within(area)
  Ui.rows(list, 'Copy', Ui.values(MultiSceneData.mDataDic), function(path, copy)
    Ui.text(list, path .. '/Text', Ui.say('UI_Copy_Players', TextData.GetText(copy.Name), copy.MinPlayer, copy.MaxPlayer))
    Ui.click(list, path, function() enter_as_team(copy) end)
  end)
end)

-- The door of a copy for several, or a quest that asks for a level. Who leaves the copy stands at its door again.
events:AddEventListener('OnOpenTeamPromptPanel', function(level)
  local copy = MultiSceneData.GetItemByID(level)
  if copy then enter_as_team(copy, true) elseif ChapterData.GetCopyDataByID(level) then Ui.open('CopyLevelInfoPanel', level) end
end)

events:AddEventListener('OpenTowerPanel', function() NinjaDelegaDataProvider.OpenView(UIPanelIDDefine.TowerMainPanel, true) end)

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

-- Whoever travels from a dungeon gives it up, so he is asked first ("LeaveSceneTip" has the kinds of scenes).
events:AddEventListener('OpenLeaveScenePrompt', function(go_on)
  Ui.ask_for(nil, 'UI_Copy_Leave', 'UI_Copy_AskLeave', function(has_agreed)
    if has_agreed then return UnitObjectManager.Instance.mRoleObject:ContinueTransfer(go_on) end
    events:DispatchEvent('BreakAutoPath')  -- the walk that was to go on there
  end)
end)

local function on_message(values)
  if values:GetInt(2) == WEEK then return StealthData.SetWeek(values:GetInt(3)) end
  if values:GetInt(2) ~= PROGRESS then return end
  local level = values:GetInt64(3)
  Dungeons.run = { name = name_of(level), foes = values:GetInt(4), points = values:GetInt(5),
                   practice = PracticePartnerData.mPracticePartnerDic[level - Dungeons.PRACTICE] }
  for _, panel in ipairs { 'CopySceneMainPanel', Dungeons.run.practice and 'PracticePartnerSportPanel' } do
    if not GUIManager.Instance:HasView(panel) then Ui.open(panel) end
  end
  events:DispatchEvent('DungeonProgress')
end
events:AddEventListener('SceneStartLoading', function() Dungeons.run = nil end)

return { messages = { [Dungeons.MESSAGE] = on_message } }
