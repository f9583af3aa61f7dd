-- Rolls the random properties of a worn piece again. What the player locks stays, at a price.

local Gear, Items, Ui = require 'Gear', require 'Items', require 'Ui'

local ROLL, LOCK, SILVER = 9, 11, 1

-- `anew` is 1 for other properties, and 0 for other values. Lock items that the role lacks are paid for.
local function price(piece, anew, locks)
  local cost = EquipmentData.GetEquipmentBaptizeMaterial(Gear.part(piece), ItemData.GetEquip(piece.itemId).ColorLevel, anew == 0)
  local lock = EquipmentData.GetBaptizeLock(locks)
  if not lock then return Items.price(cost.id .. ':' .. cost.count) end
  local missing = math.max(lock.mLockCost.count - Items.count(lock.mLockCost.id), 0)
  local items = Items.price(('%d:%d,%d:%d'):format(cost.id, cost.count * lock.mCostRatio, lock.mLockCost.id, lock.mLockCost.count))
  return missing > 0 and Ui.say('Roll_PriceOr', items, Ui.money(SILVER, missing * lock.mCostMoney)) or items
end

-- What a property of this colour brings besides.
local function extra(piece, color)
  for _, row in ipairs(EquipmentData.GetRandomSuitPakageId(piece.itemId) or {}) do
    if row.PropColor == color then
      local parts = {}
      for name, value in pairs(EquipmentData.GetEquipRandomPack(row.PackageID)) do
        if value > 0 then table.insert(parts, Items.property((name:gsub('Add$', ''))) .. ' +' .. value) end
      end
      table.sort(parts)
      return table.concat(parts, ', ')
    end
  end
end

-- What a property could be, and how good it is.
local function worth(piece, property)
  local range = EquipmentData.GetEquipmentEntryRange(piece.itemId, property.id)
  local color = EquipmentData.GetEquipmentPropColorLevel(property.id, property.value)
  local power, more = property.value * EquipmentData.GetEquipWeight(property.id), extra(piece, color)
  local text = Ui.say('Roll_Grade', math.floor(range.min_value), math.floor(range.max_value), color, math.floor(power))
  return more and text .. '\n' .. more or text
end

local function draw(piece)
  local properties, locked, locks = Gear.random_properties(piece), {}, 0
  for id in piece.viewObj:QueryPropString('LockedProps'):gmatch('%d+') do
    locked[tonumber(id)], locks = true, locks + 1
  end
  local allowed = EquipmentData.GetBaptizeMaxLock(Gear.part(piece), ItemData.GetEquip(piece.itemId).ColorLevel)

  Ui.show(self, 'Window/None', #properties == 0)
  Ui.rows(self, 'Window/Property', properties, function(path, property)
    Ui.text(self, path .. '/Name', property.text)
    Ui.text(self, path .. '/Note', worth(piece, property))
    Ui.text(self, path .. '/Do/Text', Ui.say(locked[property.id] and 'Roll_Unlock' or 'Roll_Lock'))
    Ui.click(self, path .. '/Do', function()
      if not locked[property.id] and locks >= allowed then return Ui.tip('Roll_Locks', allowed) end
      Items.send(LOCK, piece.uniqueId, property.id)
    end)
  end)

  for anew, path in pairs { [0] = 'Window/Values', [1] = 'Window/Properties' } do
    Ui.show(self, path, #properties > 0)
    Ui.text(self, path .. '/Note', #properties > 0 and price(piece, anew, locks) or '')
    Ui.click(self, path .. '/Do', function() Items.send(ROLL, piece.uniqueId, anew) end)
  end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening) Gear.follow(self, listening, draw) end)
