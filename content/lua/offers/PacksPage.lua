-- Packs that are sold at once: the server's, of which one is free, and gifts that it offers for a short time.

local Items, Offers, Trade, Ui, Ways = require 'Items', require 'Offers', require 'Trade', require 'Ui', require 'Ways'

local TAKE, BUY = 1, 2
local TOP_UP = 4  -- the store's tab
local PACKS, GIFTS = 1, 'LimitGiftRec'  -- a document of the store, and a record: gift, end

local function pack(goods)
  local content, first = Items.list(goods.ItemList1)
  local is_free, price = tonumber(goods.money_num) == 0, ShopDefine.GetProductSymbolPriceByProduct(goods.ProductID)
  local is_left = goods.LimitNum < 1 or Trade.bought(StoreDataProvider.ChargShopLimitRec, goods.ID) < goods.LimitNum
  return {
    item = first, name = goods.GiftName, facts = content,
    note = is_left and StoreDataProvider.GetStrDiscount(tonumber(goods.Discount) or 0) or
      Ui.say(is_free and 'UI_FUND_DESC_0_38' or 'UI_FUND_DESC_0_35'),
    buttons = { is_left and { is_free and Ui.say('Offer_Free') or price, function()
      if is_free then return Offers.send(TAKE, goods.ID) end
      StoreDataProvider.sendMessage_recharge(goods.ID, goods.ProductID)
    end } or nil },
  }
end

-- A gift that wasn't bought comes back once for less.
local function gift(id, ends)
  local again = TimeLimitData.GetTimeLimitReflectDataByID(id)
  local row = TimeLimitData.GetGiftDataById(again and again.RootID or id)
  local content, first = Items.list(RewardData.GetItem(row.RewardId).Items)
  local offer = again or row
  local discount = StoreDataProvider.GetStrDiscount(offer.PerShow)
  local button = { Ui.money(offer.CapitalType, offer.Price), function() Offers.send(BUY, id) end }
  if TimeLimitData.IsSpecialType(row.ID) then
    local price = ShopDefine.GetProductSymbolPriceByProduct(StoreMoneyData.GetStoreMoneyItem(row.ChargeShopId).ProductID)
    button = { Ui.say('Offer_With', price), function() Ways.lead(row.UISkin, TOP_UP) end }
  end
  return {
    item = first, name = Ui.say(row.Name), facts = content,
    note = Ui.say('Auction_Left', Trade.time_until(ends)) .. (discount ~= '' and '\n' .. discount or ''),
    buttons = { button },
  }
end

local function draw()
  local lines, role = {}, Ui.role()
  for row = 0, role:GetRecordRows(GIFTS) - 1 do
    table.insert(lines, gift(role:QueryRecordInt64(GIFTS, row, 0), role:QueryRecordInt64(GIFTS, row, 1)))
  end
  for type in pairs(StoreMoneyData.mCloudShopGoodsDic) do
    StoreMoneyData.GetTabList(type, function(_, goods)
      if goods.Job == 0 or goods.Job == RolePropQueryMgr.Job then table.insert(lines, pack(goods)) end
    end)
  end
  return lines
end

return {
  name = 'Store_Tab_Packs',
  watch = function(listening, redraw)
    listening.record(StoreDataProvider.ChargShopLimitRec, redraw)
    listening.record(GIFTS, redraw)
    listening.message(StoreDataProvider.S_C_STOREPAYTYPE_MESSAGE, function(args)
      if args:GetInt(2) ~= PACKS then return end
      StoreMoneyData.LoaderStoreTab4Data(args:GetString(3))
      redraw()
    end)
    StoreDataProvider.GetStoreGiftTabInfo()
  end,
  draw = draw,
}
