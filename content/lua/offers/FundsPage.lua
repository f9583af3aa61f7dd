-- The funds: what they pay for levels, hunts and days of play, some of it only to who has bought the level fund.

local Items, Offers, Ui = require 'Items', require 'Offers', require 'Ui'

local LEVEL_FUND, BUY = 4, 7  -- of FoundationDef's FoundType and C2SFoundation
local CLAIM = { growth = 4, hunts = 5, week = 6 }
local CAN, FINISHED = 1, 2
local RECORD = FoundationDef.FoundationRec

local function price()
  for kind, currency, amount in GameData.GetGameData('FundPrice'):gmatch('(%d+):(%d+):(%d+)') do
    if tonumber(kind) == LEVEL_FUND then return Ui.money(tonumber(currency), amount) end
  end
end

local function line(id, claim, target, name, item, facts)
  local role, row = Ui.record_row(RECORD, id)
  local value, state = role:QueryRecordInt64(RECORD, row, 1), role:QueryRecordInt(RECORD, row, 2)
  return {
    item = item, name = name, facts = facts,
    note = state == FINISHED and Ui.say('UI_FUND_DESC_0_38') or string.format('%d/%d', math.min(value, target), target),
    buttons = { state == CAN and
      { Ui.say('UINinjaDelega_19'), function() FoundationDataProvider.GetFoundationIndex(claim, id) end } or nil },
  }
end

local function task(row, claim, needs_fund)
  local content, first = Items.list(RewardData.GetItem(row.RewardID).Items)
  if needs_fund then content = Ui.say('Fund_Owners', content) end
  return line(row.ID, claim, row.TargetValue, Ui.say(row.ConditionDesc, row.TargetValue), first, content)
end

local function draw()
  local lines = {}
  if RolePropQueryMgr.FundBuyFlag >> LEVEL_FUND & 1 == 0 then
    local function buy() FoundationDataProvider.QueryFoundation(BUY, LEVEL_FUND) end
    table.insert(lines, { item = Offers.coin(Offers.GOLD), name = Ui.say('Offer_LevelFund'), facts = Ui.say('Offer_LevelFundAbout'),
                          note = '', buttons = { { Ui.say('UI_FUND_DESC_0_7', price()), buy } } })
  end
  LevelFundData.GetLevelFundInfo(1)  -- has the table loaded
  for _, step in ipairs(LevelFundData.mLevelFundList) do
    table.insert(lines, line(step.ID, CLAIM.growth, step.Level, Ui.say('Offer_AtLevel', step.Level), Offers.coin(Offers.GOLD),
                             Ui.say('Fund_Owners', Ui.money(Offers.GOLD, step.Money))))
  end
  for _, row in pairs(ActivityData.mSporvekDataDic) do table.insert(lines, task(row, CLAIM.growth, true)) end
  for _, row in pairs(ActivityData.mQondaBattleOrderDataDdic) do
    table.insert(lines, task(row, CLAIM.hunts, row.CheckBuy == '1'))
  end
  for _, row in pairs(ActivityData.mWeekFundDataDdic) do
    local name = Ui.say(row.ConditionDesc, row.TargetValue)
    table.insert(lines, line(row.ID, CLAIM.week, row.TargetValue, name, Offers.coin(Offers.GOLD), ''))
  end
  return lines
end

return {
  name = 'Offer_Funds',
  watch = function(listening, redraw)
    listening.record(RECORD, redraw)
    listening.property('FundBuyFlag', redraw)
  end,
  draw = draw,
}
