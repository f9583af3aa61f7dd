-- The client looks for things nearby all the time, but for carriers and supplies only in battles.

local Things, Ui = require 'Things', require 'Ui'

local WORLD, SEAL, TAKE, CHARGE = 467, 6, 7, 9

local units, events = UnitObjectManager.Instance, ClientEventManager.Instance

events:AddEventListener('FindEventNpcEvent', function(ident)
  Things.npc, Things.gift = not ident:IsNull() and ident or nil, nil
  units:FindGatherNpcEvent()
  units:FindVantorBattleCarrier()
  Things.refresh()
end)
events:AddEventListener('Find15PVPGatherNpc', function(ident) Things.gift = ident end)
events:AddEventListener('NewYearBigWorld', function(ident)  -- comes after the other's answer
  Things.found = ident
  Things.refresh()
end)
events:AddEventListener('NoticeMainPanelWorldNpc', Things.refresh)  -- who comes back with his hands full
events:AddEventListener('WorldSitChairEvent', Things.refresh)
events:AddEventListener('LiftObjDontUseSkillEvent', function() Ui.tip('Thing_HandsFull') end)
events:AddEventListener('VantorCarrierEvent', function(carrier) Things.carrier = carrier end)
-- Who was on one when the scene ended is on foot now, and reads about himself again.
events:AddEventListener('SceneLoaded', function() events:DispatchEvent('CarrierMainHpAndMpEvent', nil) end)

-- A tap on what can be gathered leads there, and takes it.
local TO_GATHER = 'Gather'
events:AddEventListener('ClickFoodNpc', function(thing)
  FindPathManager.Instance:FindPathByLua(FindPathType.FindPathType_Daily, 0, thing.Position, 0, TO_GATHER, nil, '', false, thing.Ident)
end)
events:AddEventListener('AutoWalkArrived', function(walk)
  if walk.data == TO_GATHER then GameCommand.SendCustom(WORLD, { TAKE, walk.npcIdent }) end
end)

-- The labels of the war's giants and cannons have buttons of their own (tools/world/features/places/war.py).
for event, work in pairs { VantorBattleSealNpc = SEAL, VantorBattleChargeNpc = CHARGE } do
  events:AddEventListener(event, function(thing)
    Things.stand_still()
    GameCommand.SendCustom(WORLD, { work, thing.Ident })
  end)
end

-- The juggler's two skills that only scripts start.
local JUGGLE = 9003
local function juggle(args)
  local juggler, skill = units:FindUnitObject(args:GetObject(2)), SkillData.GetSkillInfo(args:GetInt64(3))
  local role = units.mRoleObject
  if not juggler or not role then return end
  juggler:Turn2Target(role)
  EffectManager.Instance:PlaySkill(juggler, skill, 1, role, role.Position, 0)
end

-- Who rides loses health too, but his frame is filled only when he gets on.
local function show_supplies()
  for _, link in ipairs(units.mRoleObject.mIsCarrier and units.mRoleObject.bLinkNpcList or {}) do
    events:DispatchEvent('CarrierMainHpAndMpEvent', link.selfObjId)
  end
end

-- Who begins a duel sees a ring for a moment.
local IN_DUEL = 1
local function show_duel()
  if Ui.role():QueryPropInt('ForceState') ~= IN_DUEL then return end
  units.mRoleObject.FightComponent:PlayDuelEffect()
  TimerManager.Instance:AddOnceTimer('DuelBegins', 2, function()
    local fighter = units.mRoleObject and units.mRoleObject.FightComponent
    if fighter then fighter:DestroyDuelEffect() end
  end)
end

return Ui.while_playing(function(listening)
  listening.property('ForceState', show_duel)
  for _, name in ipairs { 'Hp', 'MaxHp', 'Mp', 'MaxMp' } do listening.property(name, show_supplies) end
  listening.property('CarryObject', Things.refresh)  -- by now the role may be far from where the thing lay
end, { [JUGGLE] = juggle })
