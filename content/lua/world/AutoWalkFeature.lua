-- Carries out the walks that FindPathManager is asked for. On arrival it opens the request's panel, and raises
-- "AutoWalkArrived" with the request for whoever has asked.

local Ui = require 'Ui'

local ARRIVED_WITHIN, STANDS_THERE, USUAL_SPEED = 2, 0.1, 5

local events, requests = ClientEventManager.Instance, FindPathManager.Instance
local walking  -- the request that the role is on its way for
local waiting  -- one whose target is in another scene, or that scene alone
local ended    -- the one that the last entry of a scene has ended
local interrupted  -- the one that a lost connection has ended, or for which the role leaves a dungeon
local has_arrived  -- the scene has loaded

local function role() return UnitObjectManager.Instance.mRoleObject end

local function is_here(request)
  local here = GameSceneManager.Instance.SceneId
  return request.sceneId == 0 or request.sceneId == here or GameTools.IsSameScene(request.sceneId, here)
end

-- Whoever sets out himself follows no escort any more, nor the leader of his team, or would be stopped at once.
local function set_out(scene)
  ended, interrupted = nil, nil  -- also when he was quicker than the scene after a lost connection
  local unit = role()
  if unit and unit.mIsFlowQuestNpc and scene ~= unit.mFlowQuestNpcScene then QuestFlowNpcManager.Instance:RoleEndFindPath(nil) end
  for _, event in ipairs { 'ClickTaskCancelFollow', 'CancelTeamFollow' } do events:DispatchEvent(event) end
  TeamDataProvider.LastFollowStatus.Manul = true  -- also when the following had ended by itself, or by the joystick
end

-- Some places of a scene are closed to whoever follows the leader of the team.
local function is_closed(request)
  local pos = request.pos
  return request.type == FindPathType.FindPathType_Follow
    and not TeamData.CanTeamFollow(GameSceneManager.Instance.SceneId, pos.x, pos.y, pos.z)
end

-- A quest that the role no longer goes for isn't in hand either.
local function put_down(request)
  if request and request.type == FindPathType.FindPathType_Quest and request.data.taskId == QuestManager.currentExcuteTaskID then
    events:DispatchEvent('CloseExcuteTaskEffect')
  end
end
local function give_up() put_down(walking or waiting) end

-- Forgets the walk; also the manager's request, unless that is a newer one.
local function finish()
  local request = walking
  walking = nil
  if request and requests.mCurrFindPathInfo == request then requests:ClearCSFindPathData() end
  local data = role() and role().DataObject
  if data and data:QueryPropInt('Dead') == 1 then put_down(request) end
  return request
end

-- Whoever waits for the role to come and talk needn't any longer.
local function let_go(request, next)
  if request and request.type == FindPathType.FindPathType_Talk and not (next and next.npcId == request.npcId) then
    events:DispatchEvent('NpcTalkOver')
  end
end

-- A path also ends where the role is stopped on its way.
local function on_path_end()
  local request = finish()
  if not request then return end
  local left = role().Position - request.pos
  if left.x * left.x + left.z * left.z > ARRIVED_WITHIN * ARRIVED_WITHIN then return let_go(request) end
  if request.panel and request.panel ~= '' then Ui.open(request.panel, request.data) end
  events:DispatchEvent('AutoWalkArrived', request)
end

local walk

-- A skill that the server has been asked for would end the walk as it begins.
local function after_skill(request)
  local TIMER, timers = 'WalkAfterSkill', TimerManager.Instance
  waiting = request
  timers:RemoveTimer(TIMER, true)
  timers:AddRepeatTimer(TIMER, 0.05, -1, function()
    if waiting == request and ClientBattleManager.Instance.AwaitsSkill then return end
    timers:RemoveTimer(TIMER)
    if waiting == request then walk(request) end
  end)
end

function walk(request)
  local unit = role()
  local left, before = walking, walking or waiting
  if request and before and request.type ~= before.type then put_down(before) end
  local follows = request and request.type == FindPathType.FindPathType_Follow
  local goes_on = follows and left and left.type == request.type
  walking, waiting = nil, nil
  let_go(left, request)
  if not request or not request.pos then return end
  if not unit or not unit.MoveComponent or not GameSceneManager.Instance.SceneReady then
    waiting = request
    return
  end
  if not is_here(request) then
    events:DispatchEvent('ProgressSwitchScene', request.sceneId)
    waiting = request
    return
  end
  if ClientBattleManager.Instance.AwaitsSkill then return after_skill(request) end
  if is_closed(request) then return unit:StopAutoMoveAndClearData(true, false) end
  if not goes_on then unit:StopAutoMoveAndClearData(false, false) end  -- or he would run in jerks behind his leader
  local speed = unit.DataObject:QueryPropFloat('MoveSpeed')
  unit.MoveComponent.luaPathEndListener = on_path_end
  walking = request
  if Vector3.Distance(unit.Position, request.pos) < STANDS_THERE then return on_path_end() end  -- there is no path
  if request.type ~= FindPathType.FindPathType_Follow then
    CameraManager.Instance:SetCameraAct(CameraAction.CameraAction_Task)  -- after a fight it wouldn't turn with the way
  end
  unit:SetFindPathMove(request.pos, speed > 0 and speed or USUAL_SPEED, true, not goes_on, true)
  if follows then unit.MoveComponent:CheckFindPathMove() end  -- at once, before he gets to where his leader was
end

local function stop()
  waiting = nil
  local request = finish()
  if not request then return end
  let_go(request)
  if role() then role():StopAutoMoveAndClearData(true, true) end  -- the server hears where
end

events:AddEventListener('EventFindPathByLua', function()
  local request, units = requests.mCurrFindPathInfo, UnitObjectManager.Instance
  if request and request.type ~= FindPathType.FindPathType_Follow then
    set_out()
    -- A quest may want the automatic fight to go on; anywhere else it would draw the role back, and its quest isn't in hand either.
    if request.type ~= FindPathType.FindPathType_Quest and units:GetAutoFight() then
      units:SetAutoFight(false)
      events:DispatchEvent('CloseExcuteTaskEffect')
    end
  end
  walk(request)
end)
events:AddEventListener('EventSetLuaFindPathData', function()
  set_out()
  waiting = requests.mCurrFindPathInfo
end)
events:AddEventListener('CancelAutoPath', give_up)  -- the player strikes, casts, sits down or the like
for _, event in ipairs { 'LuaStopAutoMove', 'CancelAutoPath', 'BreakAutoPath' } do events:AddEventListener(event, stop) end
events:AddEventListener('ProgressSwitchScene', function(scene)
  set_out(scene)  -- the escort's, when it leads there
  if not (role() and role().mIsFlowQuestNpc) then events:DispatchEvent('CloseExcuteTaskEffect') end
  requests:ClearCSFindPathData()  -- or giving up the quest of the walk before would call off this journey
  waiting = { sceneId = scene }  -- as the map asks for it, whatever the role was on its way for before
end)

-- After a lost connection the units and quests are others, so what was for one of these begins anew, or not at all.
local function go_on(request)
  if request.type == FindPathType.FindPathType_Quest then
    local id = request.data.taskId
    local quest = QuestData.GetOneServerData(id) or QuestData.GetOneCanAcceptByID(id)
    if quest then QuestManager.Instance:ExcutTask(quest) end
  elseif not request.pos then
    if not is_here(request) then events:DispatchEvent('ProgressSwitchScene', request.sceneId) end
  elseif type(request.data) ~= 'userdata' then
    walk(request)
  end
end

-- Whoever is brought to another scene doesn't run on there to the goal of a journey that was refused him before.
events:AddEventListener('EntryScene', function()
  if has_arrived and not (role() and role().IsTransfer) then waiting = nil end
  ended, has_arrived = finish() or waiting, false
end)
events:AddEventListener('Transfer_False', function()
  if not role() or role().IsDestroyed then return end  -- over with the role's scene, rather than broken off
  put_down(waiting)
  waiting = nil
end)
events:AddEventListener('Reconnect', function() interrupted = ended or interrupted end)  -- it may drop twice in a row
events:AddEventListener('SceneLoaded', function()
  has_arrived = true
  if waiting and is_here(waiting) and role() then walk(waiting) end
  local request = interrupted
  interrupted = nil
  if request then go_on(request) end
end)

local leave_dungeon = Patch.Original(QuestManager, 'on_ok_btn_func')
Patch.Set(QuestManager, 'on_ok_btn_func', function(quests, answer)
  interrupted = { type = FindPathType.FindPathType_Quest, data = { taskId = QuestManager.currentExcuteTaskID } }
  leave_dungeon(quests, answer)
end)

-- The camera doesn't celebrate the arrival of a role that only passes through.
function GetAutoMoveFlag() return waiting ~= nil and waiting.pos ~= nil end

local function forget()
  walking, waiting, ended, interrupted = nil, nil, nil, nil
  requests:ClearCSFindPathData()
end
Ui.between_roles(forget)

return { uninit = forget }
