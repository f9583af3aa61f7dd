-- Tells of an item. Its UI data is the item's id, as a number or a text, or else one of the role's ViewItems.

local Items, Ui = require 'Items', require 'Ui'

local function sort_of(item)
  if item.viewid ~= Items.WORN then return item.script end
  return item.index == Items.WEAPON_SLOT and 'WornWeapon' or 'Worn'
end

local function buttons_of(item)
  local sort = item and ItemButtonData.GetItemSort(sort_of(item))
  local buttons = {}
  for _, id in ipairs(sort and sort.buttonList or {}) do table.insert(buttons, ItemButtonData.GetItemButton(id)) end
  return buttons
end

local function close() Ui.close(self.ViewName) end

function onshow()
  local data = self.ViewData
  local owned = type(data) == 'userdata' and data or nil
  local id = owned and owned.itemId or tonumber(data) or 0
  local row = ItemData.GetItem(id) or ItemData.GetEquip(id)
  local key = id .. '_des'
  local text = TextData.GetPropText(key)

  Items.show(self:GetChildObject('Window/Item'), id)
  Ui.text(self, 'Window/Name', Items.name(id))
  Ui.text(self, 'Window/Text', text ~= key and text or '')
  Ui.text(self, 'Window/Facts', Ui.say('Item_Facts', math.max(row and row.LimitLevel or 1, 1),
                                       ViewPortManager.Instance:GetItemCountByItemId(Items.BAG, id)))
  Ui.show(self, 'Window/Bound', owned and owned.bindStatus or IView.GetUIData('ItemInfoIsBind') == 1)
  IView.ClearUIData('ItemInfoIsBind')
  Ui.rows(self, 'Window/Button', buttons_of(owned), function(path, button)
    Ui.text(self, path .. '/Text', Ui.say(button.desc))
    Ui.click(self, path, function()
      close()
      if button.uiname ~= '' then Ui.open(button.uiname) else Items.request(button.param[1], owned) end
    end)
  end)
end
