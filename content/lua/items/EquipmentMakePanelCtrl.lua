-- The role's trades with their plans, and the equipment that its job can make.

local Items, Ui = require 'Items', require 'Ui'

local MAKE, MAKE_GEAR = 40, 41
local TRADES = 'living_pro_rec'
local GROWTH = 1 -- of equip_sort.xml

local listening = Ui.subscriptions()
local page = 1 -- a trade, or the last one for equipment

-- The role's level and experience in a trade.
local function skill_in(trade)
  local role, row = Ui.record_row(TRADES, trade)
  if not role then return 0, 0 end
  return role:QueryRecordInt(TRADES, row, 1), role:QueryRecordInt(TRADES, row, 2)
end

local function recommended(item)
  for _, guide in ipairs(CraftGuideData.mCraftGuideList) do
    if guide.Recommend > 0 and guide.GetItemIcon == ItemData.GetPhoto(item) then return true end
  end
end

-- What can be made at once, by the ids of the items.
local function ready()
  local items = {}
  for _, plan in ipairs(LivingMakePlanData.LivingMakeRedPoint()) do items[plan.id] = true end
  return items
end

-- What a plan asks for or may bring besides.
local function conditions(plan, level)
  if plan.ProficiencyLevel > level then return Ui.say('Craft_From', plan.ProficiencyLevel) end
  local award = AwardData.GetAwardItem(tonumber(plan.SpecialEvent) or 0)
  return award and Ui.say('Craft_Luck', plan.SpecialProbability, Ui.say(award.Name)) or ''
end

local function plan_lines(trade)
  local lines, made_at_once, level = {}, ready(), skill_in(trade.SkillType)
  for _, plan in ipairs(trade.sublist) do
    local costs = {}
    for _, cost in ipairs(plan.CostItem) do table.insert(costs, cost.ID .. ':' .. cost.Num) end
    local name = plan.OutPutNum > 1 and Items.name(plan.OutPutItemID) .. ' x' .. plan.OutPutNum or Items.name(plan.OutPutItemID)
    table.insert(lines, {
      item = plan.OutPutItemID, name = recommended(plan.OutPutItemID) and Ui.say('Craft_Recommended', name) or name,
      price = Items.price(table.concat(costs, ',')), vigor = plan.CostVitality, chance = plan.Probability,
      conditions = conditions(plan, level), ready = made_at_once[plan.OutPutItemID],
      make = function() Items.send(MAKE, plan.ID) end,
    })
  end
  return lines
end

local function gear_lines()
  local lines = {}
  for kind, row in pairs(EquipmentData.GetJobMakeEquip(RolePropQueryMgr.Job) or {}) do
    table.insert(lines, {
      item = row.id, name = row.UIString ~= '' and Ui.say(row.UIString) or Items.name(row.id),
      price = Items.price(row.produce_material_str .. ',' .. row.add_material_str, row.capital_type .. ':' .. row.capital_count),
      vigor = EquipmentData.GetEquipmentmEnergy(kind), chance = EquipmentData.GetEquippmentEntry(row.id).success_ratio,
      conditions = '', make = function() Items.send(MAKE_GEAR, kind) end,
      place = (EquipmentSortData.GetEquipGrowSort(GROWTH, kind, 0)),
    })
  end
  table.sort(lines, function(a, b) return a.place < b.place end)
  return lines
end

local function draw()
  local trades = LivingMakePlanData.GetDataStructs()
  local pages = {}
  for _, trade in ipairs(trades) do table.insert(pages, Ui.say('Craft_Trade_' .. trade.SkillType)) end
  table.insert(pages, Ui.say('Craft_Gear'))
  Ui.rows(self, 'Window/Page', pages, function(path, name, number)
    Ui.text(self, path .. '/Text', name)
    Ui.mark(self, path, number == page)
    Ui.click(self, path, function()
      page = number
      draw()
    end)
  end)

  local trade, role = trades[page], UnitObjectManager.Instance.mRoleObject.DataObject
  local vigor = Ui.say('Craft_Vigor', role:QueryPropInt('LivingVigor'), role:QueryPropInt('MaxLivingVigor'))
  if trade then
    local level, experience = skill_in(trade.SkillType)
    local row = LivingSkillLvData.GetInfoByTypeAndLevel(trade.SkillType, level)
    vigor = Ui.say(row and 'Craft_Skill' or 'Craft_Master', level, experience, row and row.Exp or 0) .. '. ' .. vigor
  end
  Ui.text(self, 'Window/State', vigor)

  Ui.rows(self, 'Window/Line', trade and plan_lines(trade) or gear_lines(), function(path, line)
    Items.show(self:GetChildObject(path .. '/Item'), line.item)
    Ui.text(self, path .. '/Name', line.name)
    Ui.text(self, path .. '/Note', Ui.say('Craft_Price', line.price, line.vigor, line.chance, line.conditions))
    Ui.show(self, path .. '/Ready', line.ready)
    Ui.click(self, path .. '/Do', line.make)
  end)
end

function start() AwardData():Init() end -- nobody else loads it

function onshow()
  listening.clear()
  listening.view(Items.BAG, draw)
  listening.record(TRADES, draw)
  listening.property('LivingVigor', draw)
  draw()
end

onhide, ondestroy = listening.clear, listening.clear
