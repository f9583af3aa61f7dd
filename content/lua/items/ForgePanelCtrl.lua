-- The weapon that the role wears gets stars and enchantments.

local Items, Ui = require 'Items', require 'Ui'

local PART = 1 -- the weapon's, in the tables

-- "action" is the request, "price" is "item:count".
local WAYS = {
  { key = 'Forge_Star', property = 'EquipStar', action = 5, price = function(level)
    local row = EquipmentData.GetUpStarItem(PART, level)
    return row and row.MaterialCost
  end },
  { key = 'Forge_Enchantment', property = 'EnchantLevel', action = 6, price = function(level)
    local row = EquipmentData.GetEquipmentEnchant(level)
    return row and row.material_str1
  end },
}

local listening = Ui.subscriptions()

local function show_price(path, price)
  if not price then return Ui.text(self, path .. '/Note', Ui.say('Forge_Highest')) end
  local item, count = price:match('(%d+):(%d+)')
  local owned = ViewPortManager.Instance:GetItemCountByItemId(Items.BAG, tonumber(item))
  Ui.text(self, path .. '/Note', Ui.say('Forge_Price', Items.name(item), owned, count))
  return owned >= tonumber(count)
end

local function refresh()
  local weapon = ViewPortManager.Instance:GetViewItemData(Items.WORN, Items.WEAPON_SLOT)
  if not weapon then return end
  Items.show(self:GetChildObject('Window/Item'), weapon.itemId)
  Ui.text(self, 'Window/Weapon', Items.name(weapon.itemId))
  Ui.rows(self, 'Window/Way', WAYS, function(path, way)
    local level = weapon.viewObj:QueryPropInt(way.property)
    Ui.text(self, path .. '/Name', Ui.say(way.key, level))
    Ui.show(self, path .. '/Raise', show_price(path, way.price(level + 1)))
    Ui.click(self, path .. '/Raise', function() Items.request(way.action, weapon) end)
  end)
end

function onshow()
  listening.clear()
  listening.view(Items.BAG, refresh)
  listening.view(Items.WORN, refresh)
  refresh()
end

onhide, ondestroy = listening.clear, listening.clear
