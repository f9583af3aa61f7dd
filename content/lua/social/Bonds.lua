-- Weddings, and the passing on of skills to another player: local Bonds = require 'Bonds'.

local Ui = require 'Ui'

local BOND, WED, LEAVE, DRUNK, TEACH = 620, 1, 2, 3, 4
local COUPLE, RGUID, NAME = 'CoupleRec', 0, 1  -- a record and its columns

local Bonds = {}

-- The rguid and name of the player whom the role is married to.
function Bonds.spouse()
  local role = UnitObjectManager.Instance.mRoleObject.DataObject
  if role:GetRecordRows(COUPLE) > 0 then return role:QueryRecordInt64(COUPLE, 0, RGUID), role:QueryRecordString(COUPLE, 0, NAME) end
end

function Bonds.marry(rguid)
  local spouse, name = Bonds.spouse()
  if spouse and spouse ~= rguid then return Ui.tip('Bond_Married', name) end
  GameCommand.SendCustom(BOND, { WED, rguid })
end

function Bonds.leave_wedding() GameCommand.SendCustom(BOND, { LEAVE }) end
function Bonds.count_drink() GameCommand.SendCustom(BOND, { DRUNK }) end

function Bonds.teach(rguid, name)
  local role, learner = UnitObjectManager.Instance.mRoleObject, UnitObjectManager.Instance:FindUnitObjectByRGuid(rguid)
  local way = learner and learner.Position - role.Position
  local reach = ApprenticeData.GetCgCondition().distance
  if not way or way.x * way.x + way.z * way.z > reach * reach then return Ui.tip('Bond_TooFar', name) end
  GameCommand.SendCustom(BOND, { TEACH, rguid })
end

return Bonds
