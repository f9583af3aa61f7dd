-- The battle pass: what its levels bring, the week's tasks, and what is sold for it.

local Items, Offers, Server, Trade, Ui = require 'Items', require 'Offers', require 'Server', require 'Trade', require 'Ui'

local PASS, CLAIM, BUY_LEVELS, BUY_TREASURES = 660, 1, 2, 3
local TASKS, REWARDS, OFFERS = 'ZhanlingTaskRec', 'ZhanlingRewardRec', 'ZhanlingBuyLevelRec'
local NORMAL, TREASURE = 0, 1  -- the tracks

local function send(...) Server.ask(PASS, ...) end

-- Of several rewards, "Fox Tail x5, Red Medicine x1", and the first item.
local function list(rewards)
  local texts = {}
  for _, reward in ipairs(rewards) do table.insert(texts, string.format('%s,%d,0', reward.mId, reward.mCount)) end
  return Items.list(table.concat(texts, ';'))
end

local function reward_lines()
  local role, lines, claimed = Ui.role(), {}, {}
  for row = 0, role:GetRecordRows(REWARDS) - 1 do
    claimed[role:QueryRecordInt(REWARDS, row, 0) .. '/' .. role:QueryRecordInt(REWARDS, row, 1)] = true
  end
  for _, level in pairs(ZhanLingData.ZhanLingDataDic) do
    if level.mSeason == RolePropQueryMgr.ZhanlingSeason then
      local reached, is_due = level.mLevel <= RolePropQueryMgr.ZhanlingLevel, false
      local function track(number, rewards, is_open)
        local content, first = list(rewards)
        local is_taken = claimed[level.mLevel .. '/' .. number]
        is_due = is_due or reached and is_open and #rewards > 0 and not is_taken
        return is_taken and Ui.say('UI_FUND_DESC_0_38') or content, first
      end
      local normal, first = track(NORMAL, { level.mNormalReward }, true)
      local treasure, second = track(TREASURE, level.mHoaredReward, RolePropQueryMgr.ZhanlingHoard == 1)
      table.insert(lines, {
        item = first or second, name = Ui.say('Pass_Level', level.mLevel), facts = normal, note = Ui.say('Pass_Treasure', treasure),
        buttons = { is_due and { Ui.say('UINinjaDelega_19'), function() send(CLAIM, level.mLevel) end } or nil },
      })
    end
  end
  return lines
end

local function task_lines()
  local lines = {}
  for id, task in pairs(ZhanLingTask.ZhanLingTaskDic) do
    local role, row = Ui.record_row(TASKS, id)
    if role and task.mSeason == RolePropQueryMgr.ZhanlingSeason then
      local done = role:QueryRecordInt(TASKS, row, 1)
      table.insert(lines, {
        name = Ui.say(task.mTaskContent), facts = Ui.say(task.mTaskDesc), buttons = {},
        note = (done < task.mMaxSchedule and string.format('%d/%d', done, task.mMaxSchedule) or Ui.say(task.mTaskCompleted)) ..
          '\n' .. Ui.say('Pass_TaskExp', task.mTaskExp),
      })
    end
  end
  return lines
end

local function shop_lines()
  local rule, lines = ZhanLingRule.GetZhanlingRule(), {}
  local in_all = Ui.say('Pass_Treasure', (list(ZhanLingData.CreatShowRewardDate(false))))
  local function treasures(name, price, with_levels)
    local money = Ui.money(Offers.GOLD, price)
    local function ask() Ui.ask('UI_Pass_Title', 'Pass_Ask', function() send(BUY_TREASURES, with_levels) end, money) end
    local is_bought = RolePropQueryMgr.ZhanlingHoard == 1
    table.insert(lines, { item = tonumber(rule.mBaseRewardIcon), name = name, facts = in_all,
                          note = is_bought and Ui.say('UI_FUND_DESC_0_35') or '', buttons = { not is_bought and { money, ask } or nil } })
  end
  treasures(Ui.say('Pass_Treasures'), rule.mNormalHoardPrice, 0)
  local function fits(levels) return RolePropQueryMgr.ZhanlingLevel + levels <= rule.mMaxView end
  if fits(rule.mSpecialHoardLevel) then
    treasures(Ui.say('Pass_TreasuresAndLevels', rule.mSpecialHoardLevel), rule.mSpecialHoardPrice, 1)
  end

  local number = 1
  local offer = ZhanLingBuyLevel.GetZLBuyLevel(number)
  while offer do
    local id, is_left = offer.mId, offer.mLimitCount < 0 or Trade.bought(OFFERS, offer.mId) < offer.mLimitCount
    if fits(offer.mLevel) then
      table.insert(lines, {
        name = offer.mLevel == 1 and Ui.say('Pass_OneLevel') or Ui.say('Pass_Levels', offer.mLevel),
        facts = offer.mOldGold > offer.mPrice and Ui.say('Pass_Instead', Ui.money(Offers.GOLD, offer.mOldGold)) or '',
        note = is_left and '' or Ui.say('UI_FUND_DESC_0_35'),
        buttons = { is_left and { Ui.money(Offers.GOLD, offer.mPrice), function() send(BUY_LEVELS, id) end } or nil },
      })
    end
    number = number + 1
    offer = ZhanLingBuyLevel.GetZLBuyLevel(number)
  end
  return lines
end

local PAGES = { { 'Pass_Rewards', reward_lines }, { 'Pass_Tasks', task_lines }, { 'Pass_Shop', shop_lines } }
local shown

local function refresh()
  local rule, own = ZhanLingRule.GetZhanlingRule(), RolePropQueryMgr
  Trade.lines(self, rule and PAGES[shown][2]() or {})
  if not rule then return Ui.text(self, 'Window/Standing', Ui.say('Pass_NoSeason')) end
  Ui.text(self, 'Window/Standing', Ui.say('Pass_Progress', own.ZhanlingLevel, own.ZhanlingExp, rule.mExp, own.ZhanlingWeekExp, rule.mWeekMaxExp))
end

local function turn_to(number)
  local names = {}
  for place, page in ipairs(PAGES) do names[place] = Ui.say(page[1]) end
  Ui.choices(self, 'Window/Choice', names, number, turn_to)
  shown = number
  refresh()
end

local function tell_of_new_level() ZhanLingLocal.Init(true) end  -- since the player last looked

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.event('Show_Panel', function(panel)  -- an earlier one would lie below this panel
    if panel == self.ViewName then tell_of_new_level() end
  end)
  listening.property('ZhanlingLevel', tell_of_new_level)
  for _, property in ipairs { 'ZhanlingSeason', 'ZhanlingLevel', 'ZhanlingExp', 'ZhanlingWeekExp', 'ZhanlingHoard' } do
    listening.property(property, refresh)
  end
  for _, record in ipairs { TASKS, REWARDS, OFFERS } do listening.record(record, refresh) end
  turn_to(1)
end)
