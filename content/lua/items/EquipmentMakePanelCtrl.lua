-- The role's trades with their plans, and the equipment that its job can make.

local Gear, Items, Ui = require 'Gear', require 'Items', require 'Ui'

local MAKE, MAKE_GEAR, COLLECT = 40, 41, 43
local TRADES, PLANS = 'living_pro_rec', 'living_plan_rec'

local page = 1 -- a trade, or the last one for equipment
local waiting -- for something on the page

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

-- Whether the role knows a plan, the seconds until its product is done, if it is being made, and until it can be made again.
local function state_of(plan)
  local role, row = Ui.record_row(PLANS, plan.ID)
  if not role then return not plan.NeedLearn, nil, 0 end
  local now, done = TimeSyncManager.Instance:ServerNowSecond(), role:QueryRecordInt64(PLANS, row, 1)
  return true, done > 0 and math.max(done - now, 0) or nil, math.max(role:QueryRecordInt64(PLANS, row, 2) - now, 0)
end

-- What a plan asks for or may bring besides.
local function conditions(plan, level, known, rest)
  if not known then return Ui.say('Craft_NotLearnt') end
  if plan.ProficiencyLevel > level then return Ui.say('Craft_From', plan.ProficiencyLevel) end
  if rest > 0 then return Ui.say('Craft_Again', GameTools.GetTimeFormal(rest)) end
  local award = AwardData.GetAwardItem(tonumber(plan.SpecialEvent) or 0)
  return award and Ui.say('Craft_Luck', plan.SpecialProbability, Ui.say(award.Name)) or ''
end

local function plan_lines(trade)
  local lines, made_at_once, level = {}, ready(), skill_in(trade.SkillType)
  for _, plan in ipairs(trade.sublist) do
    local known, left, rest = state_of(plan)
    waiting = waiting or rest > 0 or (left or 0) > 0
    local name = plan.OutPutNum > 1 and Items.name(plan.OutPutItemID) .. ' x' .. plan.OutPutNum or Items.name(plan.OutPutItemID)
    table.insert(lines, {
      item = plan.OutPutItemID, name = recommended(plan.OutPutItemID) and Ui.say('Craft_Recommended', name) or name,
      price = Items.price_of(plan.CostItem, 'ID', 'Num'), vigor = plan.CostVitality, chance = plan.Probability,
      conditions = conditions(plan, level, known, rest), left = left,
      ready = left == 0 or not left and known and rest == 0 and made_at_once[plan.OutPutItemID],
      make = function() Items.send(left and COLLECT or MAKE, plan.ID) end,
    })
  end
  return lines
end

local function gear_lines()
  local lines = {}
  for kind, row in pairs(EquipmentData.GetJobMakeEquip(RolePropQueryMgr.Job) or {}) do
    local line = {
      item = row.id, name = row.UIString ~= '' and Ui.say(row.UIString) or Items.name(row.id),
      price = Items.price(row.produce_material_str .. ',' .. row.add_material_str, row.capital_type .. ':' .. row.capital_count),
      vigor = EquipmentData.GetEquipmentmEnergy(kind), chance = EquipmentData.GetEquippmentEntry(row.id).success_ratio,
      conditions = '', make = function() Items.send(MAKE_GEAR, kind) end,
      place = Gear.place(kind),
    }
    if ItemData.GetEquip(row.id).CanMake then table.insert(lines, line) end
  end
  table.sort(lines, function(a, b) return a.place < b.place end)
  return lines
end

-- The product's price, or how long it still takes.
local function note(line)
  if not line.left then return Ui.say('Craft_Price', line.price, line.vigor, line.chance, line.conditions) end
  return line.left > 0 and Ui.say('Craft_Making', GameTools.GetTimeFormal(line.left)) or Ui.say('Craft_Done')
end

local function draw()
  waiting = false
  local trades = LivingMakePlanData.GetDataStructs()
  local pages = {}
  for _, trade in ipairs(trades) do table.insert(pages, Ui.say('Craft_Trade_' .. trade.SkillType)) end
  table.insert(pages, Ui.say('Craft_Gear'))
  Ui.choices(self, 'Window/Page', pages, page, function(number)
    page = number
    draw()
  end)

  local trade, role = trades[page], Ui.role()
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
    Ui.text(self, path .. '/Note', note(line))
    Ui.show(self, path .. '/Ready', line.ready)
    Ui.text(self, path .. '/Do/Text', Ui.say(line.left and 'Craft_Collect' or 'Craft_Make'))
    Ui.click(self, path .. '/Do', line.make)
  end)
end

function start() AwardData():Init() end -- nobody else loads it

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.view(Items.BAG, draw)
  listening.record(TRADES, draw)
  listening.record(PLANS, draw)
  listening.every(1, 'Trades', function()
    if waiting then draw() end
  end)
  listening.property('LivingVigor', draw)
  draw()
end)
