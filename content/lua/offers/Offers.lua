-- What the pages of the offers share.

local Items, Ui = require 'Items', require 'Ui'

local Offers = { REQUEST = 894 }

local CLAIM = 6
local FIRST_COIN, GOLD = 39999911, 3

-- The item that stands for a currency.
function Offers.coin(currency) return FIRST_COIN + currency end

function Offers.send(...) GameCommand.SendCustom(Offers.REQUEST, { ... }) end

-- The line of a reward that is claimed once, under this number, for having bought so much gold.
function Offers.reward(number, name, items, needed)
  local content, first = Items.list(items)
  local taken, paid = StoreDataProvider.GetRewardIsGetDataList(number), RolePropQueryMgr.SumPay
  local function claim() GameCommand.SendCustom(StoreDataProvider.CLIENT_CUSTOMMSG_PAY, { CLAIM, number }) end
  local gold = CapitalDataProvider.GetCapitalName(GOLD)
  local progress = needed > 0 and Ui.say('Store_GiftNeeds', gold, math.min(paid, needed), needed) or ''
  return {
    item = first, name = name, facts = content, note = taken and Ui.say('UI_FUND_DESC_0_38') or progress,
    buttons = { not taken and paid >= needed and { Ui.say('UINinjaDelega_19'), claim } or nil },
  }
end

return Offers
