-- What a VIP may do more often, and what each VIP level brings.

local Offers, Trade, Ui = require 'Offers', require 'Trade', require 'Ui'

local BUY_RIGHT, RIGHTS = 3, 'VipRightRec'  -- a record: right, times bought today
local MONTH_CARD = 9                        -- a sub type of charge_shop.xml
local YIELDS = { 0, 1 }                     -- the currencies that the rights bring
local REWARDS = 3000                        -- added to a level, the number of its reward

local function month_card(ends)
  local card = StoreMoneyData.GetStoreMoneyItemByType(MONTH_CARD)
  return {
    item = Offers.coin(Offers.GOLD), name = Ui.say('Offer_MonthCard'), facts = Ui.say('Offer_MonthCardAbout'),
    note = ends and Ui.say('Auction_Left', Trade.time_until(ends)) or '',
    buttons = { not ends and { ShopDefine.GetProductSymbolPriceByProduct(card.ProductID),
                               function() StoreDataProvider.sendMessage_recharge(card.ID, card.ProductID) end } or nil },
  }
end

local function draw()
  local level, card_ends = RolePropQueryMgr.VipLevel, RolePropQueryMgr.MonthCard
  local has_card = card_ends > TimeSyncManager.Instance:ServerNowSecond()
  local lines = { month_card(has_card and card_ends) }
  for id, right in pairs(VipRightData.mItemDic) do
    local role, row = Ui.record_row(RIGHTS, id)
    local bought = role and role:QueryRecordInt(RIGHTS, row, 1) or 0
    local _, most, cost, currency, income = VipRightData.GetVipItemInfo(id, level, bought, 0, 0, 0, 0)
    if has_card then most = most + math.max(VipRightData.GetSubscriptionCount(id, level), 0) end
    if most > 0 then
      table.insert(lines, {
        item = Offers.coin(YIELDS[id]), name = Ui.say(right.Name, income), facts = '',
        note = Ui.say('UI_Store_026', math.max(most - bought, 0), most),  -- the month card may have ended since
        buttons = { bought < most and { Ui.money(currency, cost), function() Offers.send(BUY_RIGHT, id) end } or nil },
      })
    end
  end
  for id, rule in pairs(VipRuleData.mItemDic) do
    local items = RewardData.GetItem(rule.UnlockItemPackge).Items
    table.insert(lines, Offers.reward(REWARDS + id, Ui.say(rule.Name), items, rule.UnlockPay))
  end
  return lines, Ui.say('Offer_VipLevel', level)
end

return {
  name = 'Offer_Privileges',
  watch = function(listening, redraw)
    listening.record(RIGHTS, redraw)
    listening.record(StoreDataProvider.KVRec, redraw)
    listening.property('VipLevel', redraw)
    listening.property('MonthCard', redraw)
    listening.property('SumPayGold', redraw)
  end,
  draw = draw,
}
