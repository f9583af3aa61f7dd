-- The potions of the fight panel's two buttons. A kind is 1 for health and 2 for energy.

local Potions = { BAG = '2', RECORD = 'potion_button_rec' }

local ORDERS, FILL = 883, 6

-- The ids of all potions of a kind.
function Potions.all(kind)
  local ids = {}
  for _, row in ipairs(ItemData.GetMedicineItemByLuaTable(kind) or {}) do table.insert(ids, row.itemId) end
  return ids
end

function Potions.count(id) return ViewPortManager.Instance:GetItemCountByItemId(Potions.BAG, id) end

-- The server keeps the choice in the record; 0 is none.
function Potions.choose(kind, id) GameCommand.SendCustom(ORDERS, { FILL, id, kind }) end

function Potions.chosen(kind)
  local role = UnitObjectManager.Instance.mRoleObject
  return role and role.DataObject:QueryRecordInt64(Potions.RECORD, kind - 1, 0) or 0
end

-- The stack in the bag that a button drinks from: of the chosen potion, or else of any of its kind.
function Potions.stack(kind)
  local ids = Potions.all(kind)
  table.insert(ids, 1, Potions.chosen(kind))
  for _, id in ipairs(ids) do
    local stack = ViewPortManager.Instance:GetItemByIdPriorityBind(Potions.BAG, id)
    if stack then return stack end
  end
end

return Potions
