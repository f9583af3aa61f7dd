-- What the panels that show items share.

local Server, Ui = require 'Server', require 'Ui'

local Items = { WORN = '1', BAG = '2', REQUEST = 516, OPEN = 1 }

local NUMBERS = '(%d+)[:,](%d+)'

function Items.name(id) return TextData.GetCharacterText(tostring(id)) end

function Items.count(id) return ViewPortManager.Instance:GetItemCountByItemId(Items.BAG, id) end

-- Fills an object of the look "FramedItem"; without an id it shows an empty frame.
function Items.show(object, id)
  local row = id and (ItemData.GetItem(id) or ItemData.GetEquip(id))
  local setter = object:Get(ItemIconSetter)
  setter:SetQualityColor(RolePackageData.GetNewColorLevel(row and row.ColorLevel or 0))
  setter.mLoader.SceneObject:SetActive(row ~= nil and row.Photo ~= '')
  setter:SetIconPath(row and row.Photo)
end

-- A price as the tables have it, with what the role has of each item: "item:count,item:count" and "currency:amount".
function Items.price(items, money)
  local parts, ids, counts = {}, {}, {}
  for id, count in (items or ''):gmatch(NUMBERS) do
    if not counts[id] then table.insert(ids, id) end
    counts[id] = (counts[id] or 0) + tonumber(count)
  end
  for _, id in ipairs(ids) do
    table.insert(parts, Ui.say('Price_Item', Items.name(id), Items.count(tonumber(id)), counts[id]))
  end
  for currency, amount in (money or ''):gmatch(NUMBERS) do
    if amount ~= '0' then table.insert(parts, Ui.money(tonumber(currency), amount)) end
  end
  return table.concat(parts, ', ')
end

-- The same of a list of rows, whose fields are "ID" and "Count" unless they are named.
function Items.price_of(costs, id, count)
  local parts = {}
  for _, cost in ipairs(costs) do table.insert(parts, cost[id or 'ID'] .. ':' .. cost[count or 'Count']) end
  return Items.price(table.concat(parts, ','))
end

-- "Fox Tail x2", but "500 Copper".
function Items.amount(id, count)
  local row = ItemData.GetItem(tonumber(id))
  if row and row.Script == GameDefine.Script_CapitalItem then return count .. ' ' .. Items.name(id) end
  return Items.name(id) .. ' x' .. count
end

-- "Red Medicine x5, Fox Tail x2" for the items "500001,5,1;500002,2,0", and as a second value the first item.
function Items.list(text)
  local ids, counts, parts = {}, {}, {}
  for id, count in text:gmatch('(%d+),(%d+),%d+') do
    if not counts[id] then table.insert(ids, id) end
    counts[id] = (counts[id] or 0) + tonumber(count)
  end
  for _, id in ipairs(ids) do table.insert(parts, Items.amount(id, counts[id])) end
  return table.concat(parts, ', '), tonumber(ids[1])
end

function Items.property(name)
  local row = EquipmentData.mEquipWeightDataDic[name]
  return row and Ui.say(row.mDesc) or name
end

-- What a row of an attribute package adds to the role, "Attack +12"; `kind` is a StaticDataType.
function Items.bonus(kind, row)
  local found, names, values = StaticData.GetOneRowDataWithType(kind, tostring(row))
  local parts = {}
  for place = 0, found and names:GetCount() - 1 or -1 do
    table.insert(parts, Items.property(names:GetString(place)) .. ' +' .. values:GetInt(place))
  end
  names:Collect()
  values:Collect()
  return table.concat(parts, ', ')
end

function Items.send(...) Server.ask(Items.REQUEST, ...) end

-- Opens the information on an item, by its id; that on a ViewItem of the role's has the buttons of its kind too.
function Items.inspect(item)
  Ui.close('ItemInfoPanel')
  Ui.open('ItemInfoPanel', item)
end

-- `action` is the "Params" of a row of itembutton.xml. It concerns one piece, of which the player may choose a part.
function Items.request(action, item, choice)
  local values = VarList()
  values:AddInt(action)
  values:AddInt(tonumber(item.viewid))
  values:AddInt64(item.itemId)
  values:AddString(item.uniqueId)
  values:AddInt(1)
  if choice then values:AddInt(choice) end
  Items.send(values)
end

return Items
