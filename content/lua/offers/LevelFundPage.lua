-- The level fund: bought once, it pays at each of its levels.

local Offers, Ui = require 'Offers', require 'Ui'

local KIND, CLAIM, BUY = 4, 4, 7  -- FoundationDef's FUND_TYPE_GROW_UP, FUND_C2S_GET_SPORVEK_GIFT and FUND_C2S_BUY_FUND
local GOLD, FINISHED = 3, 2

local function price()
  for kind, currency, amount in GameData.GetGameData('FundPrice'):gmatch('(%d+):(%d+):(%d+)') do
    if tonumber(kind) == KIND then return Ui.money(tonumber(currency), amount) end
  end
end

local function draw()
  local lines, is_bought = {}, RolePropQueryMgr.FundBuyFlag >> KIND & 1 == 1
  if not is_bought then
    local function buy() FoundationDataProvider.QueryFoundation(BUY, KIND) end
    table.insert(lines, { item = Offers.coin(GOLD), name = Ui.say('Offer_LevelFund'), facts = Ui.say('Offer_LevelFundAbout'),
                          note = '', buttons = { { Ui.say('UI_FUND_DESC_0_7', price()), buy } } })
  end
  LevelFundData.GetLevelFundInfo(1)  -- has the table loaded
  for _, step in ipairs(LevelFundData.mLevelFundList) do
    local role, row = Ui.record_row(FoundationDef.FoundationRec, step.ID)
    local is_claimed = role and role:QueryRecordInt(FoundationDef.FoundationRec, row, 2) == FINISHED
    local is_due = is_bought and not is_claimed and RolePropQueryMgr.Level >= step.Level
    local function claim() FoundationDataProvider.GetFoundationIndex(CLAIM, step.ID) end
    table.insert(lines, {
      item = Offers.coin(GOLD), name = Ui.say('Offer_AtLevel', step.Level), facts = Ui.money(GOLD, step.Money),
      note = is_claimed and Ui.say('UI_FUND_DESC_0_38') or '',
      buttons = { is_due and { Ui.say('UINinjaDelega_19'), claim } or nil },
    })
  end
  return lines
end

return {
  name = 'Offer_LevelFund',
  watch = function(listening, redraw)
    listening.record(FoundationDef.FoundationRec, redraw)
    listening.property('FundBuyFlag', redraw)
    listening.property('Level', redraw)
  end,
  draw = draw,
}
