-- What the role can do, how that compares at its level, and what would make it stronger.

local Gear, Items, Ui, Ways = require 'Gear', require 'Items', require 'Ui', require 'Ways'

local RESET = 50
local TEMPERAMENTS = 'temperament_rec'

local SMELTER = 1 -- a "Type" of melting_xianyu.xml

local emblem -- of the smelter

local function value_of(name)
  local role = Ui.role()
  return role:GetPropType(name) == VarType.Int64 and role:QueryPropInt64(name) or role:QueryPropInt(name)
end

local function properties()
  local rows = {}
  local function add(keys, rows_of)
    for _, key in ipairs(keys) do table.move(rows_of(key), 1, #rows_of(key), #rows + 1, rows) end
  end
  add(PackagePropData.GetPackageBaseKey(), PackagePropData.GetPackageBaseProp)
  add(PackagePropData.GetPackageOtherKey(), PackagePropData.GetPackageOtherProp)
  return rows
end

-- What wearing pieces of one suit brings, and strengthening all of them.
local function suits()
  local lines, worn, strength = {}, {}, 0
  for _, piece in ipairs(Gear.worn()) do
    local suit = ItemData.GetEquip(piece.itemId).SuitId
    worn[suit] = (worn[suit] or 0) + 1
    strength = strength + piece.viewObj:QueryPropInt('StrengthenLevel')
  end
  for _, suit in ipairs(EquipmentData.GetAllSuitByLuaTable()) do
    for step, needed in ipairs(worn[suit.id] and suit.prop_num or {}) do
      if needed >= worn[suit.id] then
        table.insert(lines, Ui.say('Power_Suit', Ui.say(suit.ui_string), worn[suit.id], needed,
                                   Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_SUIT, suit.prop_pack[step])))
        break
      end
    end
  end
  local reached = EquipmentData.GetEquipmentStrSuitPack(strength)
  local step = reached or EquipmentData.GetEquipmentNextStrSuitPack(strength)
  if step then
    table.insert(lines, Ui.say(reached and 'Power_Strengthened' or 'Power_Strength', strength, step.level,
                               Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_SUIT, step.pack_id)))
  end
  return lines
end

-- What smelting has taught, with the effect that marks its level.
local function smelter()
  local level = RolePropQueryMgr.SmeltColor
  local row = (EquipmentData.mEquipmentXianYuDic[SMELTER] or {})[level]
  local effect = row and ResourcesDefine.mUIEffectPath .. EquipmentData.GetSmeltLevelEffect(SMELTER, level, '')
  if effect ~= emblem then
    local place, effects = self:GetChildObject('Window/Smelter').Transform, UIEffectPlayManager.Instance
    if emblem then effects:DestroyUIEffect(emblem, place, true, true) end
    if effect then effects:PlayUIEffect(effect, place, 0, -1, nil, true, 1) end
    emblem = effect
  end
  return row and Ui.say('Power_Smelter', level, RolePropQueryMgr.SmeltFighting,
                        Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_SMELT, row.XianyuPack))
end

local function temperaments()
  local rows = {}
  for row = 0, Ui.role():GetRecordRows(TEMPERAMENTS) - 1 do
    local kind = PackagePropData.GetTemperPropItem(Ui.role():QueryRecordInt(TEMPERAMENTS, row, 0))
    table.insert(rows, { kind = kind, value = Ui.role():QueryRecordInt(TEMPERAMENTS, row, 1) })
  end
  return rows
end

-- The guide's advice, each with the link that leads there.
local function advice()
  local rows = {}
  for _, kind in pairs(StrongData.mStrongStrategyItemDic) do
    for _, group in pairs(kind.mStrongStrategySubItemDic) do
      for _, strategy in ipairs(group.mStrategyItemList) do
        local link = LinkData.GetItem(strategy.linkID > 0 and strategy.linkID or StrongData.GetStrongTypeItem(kind.Type).linkId)
        local lock = StrongData.GetStrongTypeItem(kind.Type).UnLockId
        if RolePropQueryMgr.Level >= link.OpenLevel and (lock == 0 or UnLockData.GetFuncLockByID(lock)) then
          table.insert(rows, { kind = kind.Decs1, text = group.Decs2, star = strategy.Star, link = link })
        end
      end
    end
  end
  table.sort(rows, function(a, b) return a.star > b.star end)
  return rows
end

local function draw()
  local level, power = RolePropQueryMgr.Level, RolePropQueryMgr.FightingCapacity
  local grade = StrongData.GetEvaluationLevel(level, power)
  Ui.text(self, 'Window/Power', grade and
    Ui.say('Power_Grade', power, Ui.say(StrongData.GetStrongPowerDec(grade.PowerEvaluation)), grade.RecommendPower) or power)
  Ui.rows(self, 'Window/Property', properties(), function(path, property)
    local odds = property.prop_odds ~= '' and Ui.role():FindProp(property.prop_odds) and value_of(property.prop_odds) or 0
    Ui.text(self, path, Items.property(property.name) .. ' ' .. value_of(property.name) .. (odds > 0 and (' (+%d)'):format(odds) or ''))
  end)
  local lines = suits()
  table.insert(lines, smelter())
  Ui.text(self, 'Window/Suits', table.concat(lines, '\n'))

  Ui.rows(self, 'Window/Temper', temperaments(), function(path, temper)
    local rule = PackagePropData.GetTemperRuleItem(temper.kind.ID)
    Ui.text(self, path .. '/Name', Ui.say('Power_Temper', Ui.say(temper.kind.Name), temper.value, temper.kind.MaxValue))
    Ui.text(self, path .. '/Note', Items.price(rule.ResetItem .. ':' .. rule.ResetItemCount))
    Ui.click(self, path .. '/Do', function() Items.send(RESET, temper.kind.ID) end)
  end)
  Ui.rows(self, 'Window/Advice', advice(), function(path, line)
    Ui.text(self, path .. '/Name', Ui.say(line.text ~= '' and line.text or line.kind))
    Ui.text(self, path .. '/Note', Ui.say('Power_Worth', line.star))
    Ui.click(self, path .. '/Do', function() Ways.follow(line.link) end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.view(Items.WORN, draw)
  listening.view(Items.BAG, draw)
  listening.record(TEMPERAMENTS, draw)
  listening.property('FightingCapacity', draw)
  draw()
end)
