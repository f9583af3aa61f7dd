-- The potions of the fight panel's two buttons. A kind is 1 for health and 2 for energy.

local Potions = { BAG = '2', CHOSEN = { 'SetRedMedicine', 'SetBlueMedicine' } }

local SETTING = { 'RedSort', 'BlueSort' }

-- The ids of all potions of a kind.
function Potions.all(kind)
  local ids = {}
  for _, row in ipairs(ItemData.GetMedicineItemByLuaTable(kind) or {}) do table.insert(ids, row.itemId) end
  return ids
end

function Potions.count(id) return ViewPortManager.Instance:GetItemCountByItemId(Potions.BAG, id) end

-- The device remembers it for the role, and announces it as one of CHOSEN.
function Potions.choose(kind, id) PlayerPrefsManager.Instance[SETTING[kind]] = tostring(id) end

-- The stack in the bag that a button drinks from: of the chosen potion, or else of any of its kind.
function Potions.stack(kind)
  local ids = Potions.all(kind)
  table.insert(ids, 1, tonumber(PlayerPrefsManager.Instance[SETTING[kind]]) or 0)
  for _, id in ipairs(ids) do
    local stack = ViewPortManager.Instance:GetItemByIdPriorityBind(Potions.BAG, id)
    if stack then return stack end
  end
end

return Potions
