-- What the panels share in which the role's equipment grows.

local Items, Ui = require 'Items', require 'Ui'

local Gear = { SOCKETS = 4 }

local GROWTH = 1 -- of equip_sort.xml

function Gear.part(piece) return ItemData.GetEquip(piece.itemId).EquipType end

-- Where a part stands among the others.
function Gear.place(part) return (EquipmentSortData.GetEquipGrowSort(GROWTH, part, 0)) end

-- What the role wears, in that order.
function Gear.worn()
  local pieces = ViewPortManager.Instance:GetViewAllDataByLuaTable(Items.WORN) or {}
  table.sort(pieces, function(a, b) return Gear.place(Gear.part(a)) < Gear.place(Gear.part(b)) end)
  return pieces
end

-- For a panel with "Piece1", "Piece2" and "Name". Calls draw(piece) for the piece that the panel was opened with or that the
-- player has tapped since, and again after changes of the bag, the equipment and the role's level.
function Gear.follow(panel, listening, draw)
  local opened_with = panel.ViewData
  local slot = type(opened_with) == 'userdata' and opened_with.viewid == Items.WORN and opened_with.index

  local function refresh()
    local pieces = Gear.worn()
    local chosen = pieces[1]
    for _, piece in ipairs(pieces) do
      if piece.index == slot then chosen = piece end
    end
    Ui.rows(panel, 'Window/Piece', pieces, function(path, piece)
      Items.show(panel:GetChildObject(path), piece.itemId)
      Ui.show(panel, path .. '/Chosen', piece == chosen)
      Ui.click(panel, path, function()
        slot = piece.index
        refresh()
      end)
    end)
    if not chosen then return Ui.close(panel.ViewName) end
    Ui.text(panel, 'Window/Name', Items.name(chosen.itemId))
    draw(chosen)
  end

  if #Gear.worn() == 0 then Ui.tip('Gear_None') end
  listening.view(Items.BAG, refresh)
  listening.view(Items.WORN, refresh)
  listening.property('Level', refresh)
  refresh()
end

local function described(id, value)
  local name = EquipmentData.GetEquipmentPropInfo(id).name:gsub('Add$', '')
  local is_share, is_special = EquipmentData.GetEquipPropIsRatioAndSepcialShow(id, false, false)
  local text, color = Items.property(name) .. ' +' .. value .. (is_share and ' %' or ''), EquipmentData.GetEquipPropColor(id, '')
  if EquipmentData.GetEquipPropJipin(id, false) then text = Ui.say('Roll_Rare', text) end
  if is_special then text = '<b>' .. text .. '</b>' end
  return color ~= '' and ('<color=%s>%s</color>'):format(color, text) or text
end

-- The random properties of a piece, as { id, value, text }.
function Gear.random_properties(piece)
  local properties = {}
  for id, value in piece.viewObj:QueryPropString('RandomProps'):gmatch('(%d+):(%d+)') do
    id, value = tonumber(id), tonumber(value)
    table.insert(properties, { id = id, value = value, text = described(id, value) })
  end
  return properties
end

-- What makes a piece another than the next one of its kind, in up to three lines.
function Gear.growth(piece)
  local levels, properties, gems = {}, {}, {}
  for _, grown in ipairs { { 'StrengthenLevel', 'Forge_Strength' }, { 'EquipStar', 'Forge_Star' }, { 'EnchantLevel', 'Forge_Enchantment' } } do
    local level = piece.viewObj:QueryPropInt(grown[1])
    if level > 0 then table.insert(levels, Ui.say(grown[2], level)) end
  end
  for _, property in ipairs(Gear.random_properties(piece)) do table.insert(properties, property.text) end
  for socket = 1, Gear.SOCKETS do
    local gem = piece.viewObj:QueryPropInt('Gem' .. socket)
    if gem > 0 then table.insert(gems, Items.name(gem)) end
  end

  local lines = {}
  for _, parts in ipairs { levels, properties, gems } do
    if #parts > 0 then table.insert(lines, table.concat(parts, ', ')) end
  end
  return lines
end

return Gear
