-- Tells of an item. Its UI data is the item's id, as a number or a text, or else one of the role's ViewItems.

local Items, Ui = require 'Items', require 'Ui'

local SOUL = 500005

local function buttons_of(item)
  local sort = item and ItemButtonData.GetItemSort(item.viewid == Items.WORN and 'Worn' or item.script)
  local buttons = {}
  for _, id in ipairs(sort and sort.buttonList or {}) do table.insert(buttons, ItemButtonData.GetItemButton(id)) end
  return buttons
end

-- What equipment and gems add to the role.
local function brings(id)
  local gear, gem = ItemData.GetEquip(id), MagatamaData.GetMagatamaData(id)
  return gear and Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_BASE, gear.PackId) or
    gem and Items.bonus(StaticDataType.STATIC_DATA_MAGATAMA_STR, gem.PropId)
end

local function teaches(id)
  local row = ItemData.GetItem(id)
  return row and row.AimItem > 0 and Ui.say('Craft_Teaches', Items.name(row.AimItem)) or nil
end

-- What is left of equipment in the bag when it is smelted.
local function smelts(item)
  local gear = item.script == 'Equipment' and item.viewid == Items.BAG and ItemData.GetEquip(item.itemId)
  local row = gear and EquipmentData.GetEquipmentSmeltInfo(gear.Level, item.equipStar)
  return row and Ui.say('Item_Smelts', row.mValue, Items.name(SOUL), row.mRate) or nil
end

local function close() Ui.close(self.ViewName) end

function onshow()
  local data = self.ViewData
  local owned = type(data) == 'userdata' and data or nil
  local id = owned and owned.itemId or tonumber(data) or 0
  local row = ItemData.GetItem(id) or ItemData.GetEquip(id)
  local lines, key = {}, id .. '_des'
  if TextData.GetPropText(key) ~= key then table.insert(lines, TextData.GetPropText(key)) end
  table.insert(lines, brings(id))
  table.insert(lines, teaches(id))
  table.insert(lines, owned and smelts(owned))

  Items.show(self:GetChildObject('Window/Item'), id)
  Ui.text(self, 'Window/Name', Items.name(id))
  Ui.text(self, 'Window/Text', table.concat(lines, '\n'))
  Ui.text(self, 'Window/Facts', Ui.say('Item_Facts', math.max(row and row.LimitLevel or 1, 1),
                                       ViewPortManager.Instance:GetItemCountByItemId(Items.BAG, id)))
  Ui.show(self, 'Window/Bound', owned and owned.bindStatus or IView.GetUIData('ItemInfoIsBind') == 1)
  IView.ClearUIData('ItemInfoIsBind')
  Ui.rows(self, 'Window/Button', buttons_of(owned), function(path, button)
    Ui.text(self, path .. '/Text', Ui.say(button.desc))
    Ui.click(self, path, function()
      close()
      if button.uiname ~= '' then Ui.open(button.uiname, owned) else Items.request(button.param[1], owned) end
    end)
  end)
end
