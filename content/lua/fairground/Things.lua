-- The button for what the role can do with the thing nearby, or to end that (tools/world/features/places/fairground.py).

local Ui = require 'Ui'

local WORLD, CARRIER = 467, 483
local PICK_UP, BREAK_OFF, SIT_DOWN, STAND_UP, TAKE = 1, 2, 3, 4, 7
local BOARD = 0
local BY_HAND, AS_SEAT = 1, 64  -- of "HandleType"

local Things = {}  -- `npc`, `gift`, `found` and `carrier` are those in reach

local function embraces()
  local role = UnitObjectManager.Instance.mRoleObject
  return role:CheckEmbraceStatus() or role:CheckBEmbraceStatus()
end

-- Or needed where the role drives, hangs or stands on them.
function Things.hands_are_full()
  local role = UnitObjectManager.Instance.mRoleObject
  return role.isCarryState or role.mIsCarrier or embraces() or GameTools.CheckInActionState()
end

-- For what isn't done walking: an automatic walk would take the role along, bench or not.
function Things.stand_still() ClientEventManager.Instance:DispatchEvent('CancelAutoPath') end

-- The button's text, and the message that it sends.
local function offer()
  local role = UnitObjectManager.Instance.mRoleObject
  if not role or role.IsDead or role.mIsCarrier or embraces() then return end
  if role.isCarryState then
    return 'Thing_PutDown', WORLD, { BREAK_OFF, role.DataObject:QueryPropObject('CarryObject') }
  elseif role.mSitDownState then
    return 'Thing_StandUp', WORLD, { STAND_UP }
  elseif role.AnimatorComponent and role.AnimatorComponent.isSitDown then
    return  -- still on the way down or up: the role couldn't follow a server that lets him sit again
  end

  local npc = Things.npc and UnitObjectManager.Instance:FindUnitObject(Things.npc)
  local handling = npc and npc.DataObject:QueryPropInt('HandleType') or 0
  local is_taken = npc and not npc.DataObject:QueryPropObject('CarryObject'):IsNull()
  if handling & BY_HAND ~= 0 and not is_taken then return 'Thing_PickUp', WORLD, { PICK_UP, Things.npc } end
  if handling & AS_SEAT ~= 0 then return 'Thing_SitDown', WORLD, { SIT_DOWN, Things.npc, npc:GetSitDownIndex() } end
  local gift = Things.gift or Things.found
  if gift then return 'Thing_Take', WORLD, { TAKE, gift } end
  if Things.carrier and not Things.carrier:IsNull() then return 'Thing_Board', CARRIER, { BOARD, Things.carrier.Ident } end
end

-- Whether the role still sat.
function Things.stand_up()
  local sits = UnitObjectManager.Instance.mRoleObject.mSitDownState
  if sits then GameCommand.SendCustom(WORLD, { STAND_UP }) end
  return sits
end

local shown

function Things.refresh()
  local text, message, values = offer()
  local what = text and text .. tostring(values[2])
  if what == shown and (not what or GUIManager.Instance:HasView('ThingPanel')) then return end
  shown = what
  Ui.close('ThingPanel')
  if what then Ui.open('ThingPanel', { text = text, message = message, values = values }) end
end

return Things
