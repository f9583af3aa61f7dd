-- The potions of the fight panel's two buttons. A kind is 1 for health and 2 for energy.

local Items, Ui = require 'Items', require 'Ui'

local Potions = { RECORD = 'potion_button_rec' }

local ORDERS, FILL = 883, 6
local SORTED = { 'RedSort', 'BlueSort' }  -- the device's settings

-- The ids of all potions of a kind, as the player has sorted them.
function Potions.all(kind)
  local ids, sorted = {}, PlayerPrefsManager.Instance[SORTED[kind]]
  for _, row in ipairs(ItemData.GetMedicineItemByLuaTable(kind) or {}) do table.insert(ids, row.itemId) end
  local function rank(id) return sorted:find(tostring(id), 1, true) or math.huge end
  table.sort(ids, function(a, b)
    if rank(a) == rank(b) then return a < b end
    return rank(a) < rank(b)
  end)
  return ids
end

function Potions.sort(kind, ids) PlayerPrefsManager.Instance[SORTED[kind]] = table.concat(ids, ',') end

-- A potion's name, and how many the role has.
function Potions.label(id) return Ui.say('Controls_PotionCount', Items.name(id), Items.count(id)) end

-- The server keeps the choice in the record; 0 is none.
function Potions.choose(kind, id) GameCommand.SendCustom(ORDERS, { FILL, id, kind }) end

function Potions.chosen(kind)
  local role = Ui.role()
  return role and role:QueryRecordInt64(Potions.RECORD, kind - 1, 0) or 0
end

-- The stack in the bag that a button drinks from: of the chosen potion, or else of the first of its kind.
function Potions.stack(kind)
  local ids = Potions.all(kind)
  table.insert(ids, 1, Potions.chosen(kind))
  for _, id in ipairs(ids) do
    local stack = ViewPortManager.Instance:GetItemByIdPriorityBind(Items.BAG, id)
    if stack then return stack end
  end
end

return Potions
