-- What the pages of the offers share, and the store's rewards.

local Items, Server, Ui = require 'Items', require 'Server', require 'Ui'

local Offers = { MESSAGE = 894, GOLD = 3 }  -- both ways, and a currency

local CLAIM = 6
local FIRST_COIN = 39999911

-- The item that stands for a currency.
function Offers.coin(currency) return FIRST_COIN + currency end

function Offers.send(...) Server.ask(Offers.MESSAGE, ...) end

-- What is claimed once, under this number, for having bought so much of a currency.
function Offers.claimable(number, needed, currency)
  local taken, paid = StoreDataProvider.GetRewardIsGetDataList(number), RolePropQueryMgr.SumPay
  return {
    is_taken = taken,
    is_due = not taken and paid >= needed,
    progress = Ui.say('Store_GiftNeeds', CapitalDataProvider.GetCapitalName(currency), math.min(paid, needed), needed),
    claim = function() Server.ask(StoreDataProvider.CLIENT_CUSTOMMSG_PAY, CLAIM, number) end,
  }
end

-- The same for gold, as a line for Trade.lua.
function Offers.reward(number, name, items, needed)
  local content, first = Items.list(items)
  local reward = Offers.claimable(number, needed, Offers.GOLD)
  return {
    item = first, name = name, facts = content,
    note = reward.is_taken and Ui.say('UI_FUND_DESC_0_38') or needed > 0 and reward.progress or '',
    buttons = { reward.is_due and { Ui.say('UINinjaDelega_19'), reward.claim } or nil },
  }
end

return Offers
