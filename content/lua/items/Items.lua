-- What the panels that show items share.

local Ui = require 'Ui'

local Items = { WORN = '1', BAG = '2', WEAPON_SLOT = 10, REQUEST = 516 }

function Items.name(id) return TextData.GetCharacterText(tostring(id)) end

-- Fills an object of the look "FramedItem"; without an id it shows an empty frame.
function Items.show(object, id)
  local row = id and (ItemData.GetItem(id) or ItemData.GetEquip(id))
  local setter = object:Get(ItemIconSetter)
  setter:SetQualityColor(RolePackageData.GetNewColorLevel(row and row.ColorLevel or 0))
  setter.mLoader.SceneObject:SetActive(row ~= nil and row.Photo ~= '')
  setter:SetIconPath(row and row.Photo)
end

-- Opens the information on a ViewItem of the role's, with the buttons of its kind.
function Items.inspect(item)
  Ui.close('ItemInfoPanel')
  Ui.open('ItemInfoPanel', item)
end

-- `action` is the "Params" of a row of itembutton.xml. It concerns one piece.
function Items.request(action, item)
  local values = VarList()
  values:AddInt(action)
  values:AddInt(tonumber(item.viewid))
  values:AddInt64(item.itemId)
  values:AddString(item.uniqueId)
  values:AddInt(1)
  GameCommand.SendCustom(Items.REQUEST, { values })
end

return Items
