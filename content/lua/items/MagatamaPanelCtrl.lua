-- The gems in the sockets of what the role wears, and those in the bag that fit the chosen socket.

local Gear, Items, Ui = require 'Gear', require 'Items', require 'Ui'

local PUT_IN, TAKE_OUT, COMBINE = 20, 21, 22
local LIST, LINE_HEIGHT = 'Window/List/Viewport/Content', 68
local socket

local function bonus(gem) return Items.bonus(StaticDataType.STATIC_DATA_MAGATAMA_STR, gem.PropId) end

-- The gems of the bag that the socket takes, the best first.
local function fitting(kind)
  local accepted, gems, seen = {}, {}, {}
  for _, sub_type in ipairs(MagatamaData.GetPosTypeData(kind).SelectList) do accepted[sub_type] = true end
  for _, item in ipairs(ViewPortManager.Instance:GetViewAllDataByLuaTable(Items.BAG) or {}) do
    local gem = item.script == 'Magatama' and not seen[item.itemId] and MagatamaData.GetMagatamaData(item.itemId)
    if gem and accepted[gem.SubType] then
      seen[item.itemId] = true
      table.insert(gems, gem)
    end
  end
  table.sort(gems, function(a, b) return a.Level > b.Level or a.Level == b.Level and a.ID < b.ID end)
  return gems
end

local function show_gem(piece, path, gem)
  local cost = gem.NextID ~= -1 and MagatamaData.GetCostLevelData(gem.Level)
  Ui.text(self, path .. '/Name', Ui.say('Gem_Owned', Items.name(gem.ID), Items.count(gem.ID)))
  Ui.text(self, path .. '/Note', cost and
    Ui.say('Gem_Price', bonus(gem), cost.CostMaNum, Items.price('', cost.CostType .. ':' .. cost.CostCoin)) or bonus(gem))
  Ui.click(self, path .. '/Do', function() Items.send(PUT_IN, piece.uniqueId, socket, gem.ID) end)
  Ui.show(self, path .. '/Combine', cost)
  Ui.click(self, path .. '/Combine', function() Items.send(COMBINE, piece.uniqueId, gem.ID) end)
end

local function draw(piece)
  local place = MagatamaData.GetPosData(Gear.part(piece))
  local inside = {}
  for number = 1, Gear.SOCKETS do
    local path, opens = 'Window/Socket' .. number, place.Limits[number]
    inside[number] = MagatamaData.GetMagatamaData(piece.viewObj:QueryPropInt('Gem' .. number))
    Items.show(self:GetChildObject(path), inside[number] and inside[number].ID)
    Ui.show(self, path .. '/Chosen', number == socket)
    Ui.text(self, path .. '/Text', inside[number] and bonus(inside[number]) or
      RolePropQueryMgr.Level < opens and Ui.say('Gem_Opens', opens) or Ui.say('Gem_Empty'))
    Ui.click(self, path, function()
      socket = number
      draw(piece)
    end)
  end

  local kind, names = tonumber(place.Types[socket]), {}
  for _, gem in ipairs(MagatamaData.GetMagatamaDataByType(kind)) do table.insert(names, Items.name(gem.ID)) end
  Ui.text(self, 'Window/Takes', Ui.say('Gem_Takes', socket, table.concat(names, ', ')))
  Ui.show(self, 'Window/TakeOut', inside[socket])
  Ui.click(self, 'Window/TakeOut', function() Items.send(TAKE_OUT, piece.uniqueId, socket) end)

  local gems = fitting(kind)
  Ui.show(self, 'Window/None', #gems == 0)
  local content = self:GetChildRectTransform(LIST)
  content.SizeDelta = Vector2(content.SizeDelta.x, #gems * LINE_HEIGHT)
  Ui.rows(self, LIST .. '/Gem', gems, function(path, gem) show_gem(piece, path, gem) end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  socket = 1
  Gear.follow(self, listening, draw)
end)
