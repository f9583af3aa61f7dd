-- What the role can do outside fights, alone or with whoever stands next to it.

local Items, Things, Ui = require 'Items', require 'Things', require 'Ui'

local END = 'EndSocialAction'
local SECONDS_ON_HANDS = 2  -- that the role walks

-- An action that needn't be broken off ends by itself.
local function play(action)
  if action.ItemId ~= 0 and Items.count(action.ItemId) == 0 then return Ui.tip('Social_Needs', Items.name(action.ItemId)) end
  SocialActionDataProvider.SendPlayAction(action.ID)
  TimerManager.Instance:RemoveTimer(END)
  if action.NeedBreak then return end
  TimerManager.Instance:AddOnceTimer(END, action.ActionEndTime, function() SocialActionDataProvider.SendBreakAction(action.ID) end)
end

local function body() return UnitObjectManager.Instance.mRoleObject.AnimatorComponent end
local function set_on_hands(on) ClientEventManager.Instance:DispatchEvent('SendHandStandState', on) end

local function stand_on_feet()
  set_on_hands(false)
  if body().isHandstand or body().isHandstandWalk then body():PlayerHandstandEnd() end
end

local function step_on_hands(speed)
  -- A pause of the app holds up the animation, but no timer.
  if body():isAnimName('ToHandstand') then
    return TimerManager.Instance:AddOnceTimer('WalkOnHands', 0.5, function() step_on_hands(speed) end)
  end
  local role = UnitObjectManager.Instance.mRoleObject
  if body().isHandstand then role.MoveComponent:Move(role.Position + role.Transform.Forward * SECONDS_ON_HANDS * speed, speed, true, true) end
  TimerManager.Instance:AddOnceTimer('StandOnFeet', SECONDS_ON_HANDS, stand_on_feet)
end

-- The role walks a few steps on its hands, and can't be steered until it is on its feet again.
local function walk_on_hands()
  if Things.stand_up() then return TimerManager.Instance:AddOnceTimer('WalkOnHands', 1, walk_on_hands) end
  local role, speed = UnitObjectManager.Instance.mRoleObject, tonumber(GameData.GetGameData('HandstandFollowSpeed'))
  set_on_hands(true)
  GameCommand.SendHandStandToServer(role.Position, role.Position, speed)  -- the others see it from now on
  body():ToHandstand()
  TimerManager.Instance:AddOnceTimer('WalkOnHands', 1, function() step_on_hands(speed) end)
end

local function gestures()
  local all, role = {}, Ui.role()
  for _, list in ipairs { SocialactionsData.GetSingleSocialViewData(), SocialactionsData.GetDoubleSocialViewData() } do
    for _, action in ipairs(list) do
      local goes_on = action.NeedBreak and role:QueryPropInt('SnsActivity') == action.ID
      table.insert(all, { name = action.Name, play = function() play(action) end,
                          stop = goes_on and function() SocialActionDataProvider.SendBreakAction(action.ID) end })
    end
  end
  table.insert(all, { name = 'Social_Handstand', play = walk_on_hands })
  return all
end

local function refresh()
  Ui.rows(self, 'Window/Action', gestures(), function(row, gesture)
    Ui.text(self, row .. '/Name', Ui.say(gesture.name))
    Ui.click(self, row .. '/Play', function()
      -- An embrace may follow another.
      if gesture.stop or not Things.hands_are_full() then
        Things.stand_still()
        gesture.play()
      else
        Ui.tip('Thing_HandsFull')
      end
      Ui.close(self.ViewName)
    end)
    Ui.show(self, row .. '/Stop', gesture.stop)
    if gesture.stop then Ui.click(self, row .. '/Stop', gesture.stop) end
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.property('SnsActivity', refresh)
  refresh()
end)
