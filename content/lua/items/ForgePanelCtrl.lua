-- What the role wears is strengthened and gets stars and enchantments. The server decides on limits and luck.

local Gear, Items, Ui = require 'Gear', require 'Items', require 'Ui'

local WEAPON, WEAPON_MODEL = 1, 4 -- a part, and a type of models
local FAR_AWAY = Vector3(0, -700, 0)

-- The chance that a star brings a random property besides.
local function new_property(id, star)
  local chance = tonumber(ItemData.RandomPropId(id, star))
  return chance and Ui.say('Forge_NewProperty', chance) or ''
end

-- Each has the properties that count its level and the failures since, the request, and its next step. `part` is for the
-- one that only that part has.
local WAYS = {
  { key = 'Forge_Strength', level = 'StrengthenLevel', failed = 'StrengthenFailed', action = 7, step = function(part, level)
    local row = EquipmentData.GetEquipmentStrengthen(part, level)
    return row and {
      price = Items.price(row.material, row.capital_type .. ':' .. row.capital_count), rise = 0,
      chance = EquipmentData.GetStrengthenRate(level), caption = row.is_break and 'Forge_Break',
      bonus = Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_STR, row.job_pack),
    }
  end },
  { key = 'Forge_Star', level = 'EquipStar', failed = 'StarFailed', action = 5, step = function(part, level, piece)
    local row = EquipmentData.GetUpStarItem(part, level)
    return row and {
      price = Items.price(row.MaterialCost, row.MoneyCost), chance = row.SuccessRate, rise = row.OneFailAddRate,
      bonus = Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_UPSTAR, row.StarModifyPack) .. new_property(piece.itemId, level),
    }
  end },
  { key = 'Forge_Enchantment', part = WEAPON, level = 'EnchantLevel', failed = 'FailedEncNum', action = 6, step = function(_, level)
    local row = EquipmentData.GetEquipmentEnchant(level)
    if not row then return end
    local bonus = Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_ENCHANT, row.mLevelPackId)
    local of_stage = Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_ENCHANT, EquipmentData.GetEquipmentStagePack(row.mStageLevel))
    return {
      price = Items.price(row.material_str1 .. ',' .. row.material_str2), chance = row.mRate, rise = row.mRateUp,
      bonus = of_stage ~= '' and bonus .. ', ' .. of_stage or bonus, fall = row.mDownLevel,
    }
  end },
}

local viewer, shown

-- The weapon as it glows now.
local function show_model(piece, part)
  local model = part == WEAPON and ItemData.GetEquip(piece.itemId).Model[1] or ''
  local level = piece.viewObj:QueryPropInt('EnchantLevel')
  local wanted = model ~= '' and ('%s %d %d'):format(model, piece.viewObj:QueryPropInt('EquipStar'), level)
  if wanted == shown then return end
  shown = wanted
  if not wanted then return viewer:HideStatic() end
  viewer:ShowStatic()
  -- The stars glow on under an enchantment that doesn't show.
  local glows = (ItemData.GetEquipEffect(piece.itemId, level, RolePropQueryMgr.Job) or '') ~= ''
  viewer:LoadSuffixModel(model, '', WEAPON_MODEL, false, 0, '', '', RolePropQueryMgr.Job, piece.itemId, glows and level or 0, 0)
  viewer:SetModelRotation(Quaternion.Euler(0, 90, 0))
end

local function draw(piece)
  local part = Gear.part(piece)
  show_model(piece, part)
  Ui.rows(self, 'Window/Way', WAYS, function(path, way)
    if way.part and way.part ~= part then return Ui.show(self, path, false) end
    local level = piece.viewObj:QueryPropInt(way.level)
    local step = way.step(part, level + 1, piece)
    Ui.text(self, path .. '/Name', Ui.say(way.key, level))
    Ui.show(self, path .. '/Do', step)
    if not step then return Ui.text(self, path .. '/Note', Ui.say('Forge_Highest')) end
    local chance = math.min(step.chance + step.rise * piece.viewObj:QueryPropInt(way.failed), 100)
    local fall = (step.fall or 0) > 0 and Ui.say('Forge_Fall', step.fall) or ''
    Ui.text(self, path .. '/Note', Ui.say('Forge_Step', step.price, chance, step.bonus .. fall))
    Ui.text(self, path .. '/Do/Text', Ui.say(step.caption or 'Forge_Raise'))
    Ui.click(self, path .. '/Do', function() Items.request(way.action, piece) end)
  end)

  local properties = {}
  for _, property in ipairs(Gear.random_properties(piece)) do table.insert(properties, property.text) end
  Ui.show(self, 'Window/Roll', #properties > 0 and ItemData.GetEquip(piece.itemId).CantBaptize == 0)
  Ui.text(self, 'Window/Roll/Note', table.concat(properties, ', '))
  Ui.click(self, 'Window/Roll/Do', function() Ui.open('BaptizeEntryPanel', piece) end)
end

function start()
  viewer = self:GetChildObject('Window/View'):Get(ModelViewerStatic)
  viewer:InitializeStatic(440, 208, 'Weapon', FAR_AWAY, true)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Gear.follow(self, listening, draw)
end)
