-- The other players in sight: local Players = require 'Players'.

local Players = {}

-- The units of those within so many metres; of all without a number.
function Players.near(reach)
  local role, players = UnitObjectManager.Instance.mRoleObject, {}
  for _, unit in pairs(UnitObjectManager.Instance.UnitObjects) do
    local mirror = unit.DataObject
    if mirror and mirror:FindProp('RGuid') and unit ~= role then
      local way = unit.Position - role.Position
      if not reach or way.x * way.x + way.z * way.z <= reach * reach then table.insert(players, unit) end
    end
  end
  return players
end

return Players
