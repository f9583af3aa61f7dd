-- The market, where players sell to each other, and what the role could put up there.

local Items, Lots, Trade, Ui = require 'Items', require 'Lots', require 'Trade', require 'Ui'

local BUY, SELL = 1, 2
local listening = Ui.subscriptions()
local market

-- How many lots a seller may have, and what takes him further.
local function show_standing(lots, level)
  local own, now, following = 0, AuctionData.GetLevelInfo(level), AuctionData.GetLevelInfo(level + 1)
  for _, lot in ipairs(lots) do
    if lot.seller == RolePropQueryMgr.RGuid then own = own + 1 end
  end
  local text = Ui.say('Auction_Standing', Ui.say(now.Name), own, now.Count)
  if following then
    text = text .. ' ' .. Ui.say('Auction_Rise', following.TotalNum, Lots.price(following.TotalMoney), Ui.say(following.Name),
                                 following.Count)
  end
  Ui.text(self, 'Window/Standing', text)
end

local function show_bag()
  local terms, lines = {}, {}
  for _, list in ipairs { ItemData.mAuctionItemList, ItemData.mAuctionEquipList } do
    for _, row in ipairs(list) do terms[row.ID] = row end
  end
  for _, piece in ipairs(ViewPortManager.Instance:GetViewAllDataByLuaTable(Items.BAG) or {}) do
    local row = not piece.bindStatus and terms[piece.itemId]
    if row then
      table.insert(lines, {
        item = piece.itemId, piece = piece,
        facts = Ui.say('Auction_Terms', Lots.price(row.WorldAuctionBidPrice), Lots.price(row.WorldAuctionBuyPrice)),
        note = row.PreSellTime > 0 and Ui.say('Auction_Wait', Trade.time(row.PreSellTime)) or Ui.say('Auction_AtOnce'),
        buttons = { { Ui.say('Auction_PutUp'), function() Lots.put_up(piece) end } },
      })
    end
  end
  Trade.lines(self, lines)
end

local function turn_to(page)
  Ui.choices(self, 'Window/Choice', { Ui.say('Auction_ToBuy'), Ui.say('Auction_ToSell') }, page, turn_to)
  listening.clear()
  market.leave()
  if page == BUY then return market.visit(Lots.MARKET) end
  Ui.choices(self, 'Window/Genre', {})
  Lots.listen(listening, Lots.MARKET, show_standing)
  listening.view(Items.BAG, show_bag)
  show_bag()
end

function onshow()
  ClientEventManager.Instance:DispatchEvent('SendStoreInfoEvent', 1)
  market = market or Lots.follow(self, 'ShowInPresell', show_standing)
  turn_to(IView.GetUIData('AuctionPanel') and SELL or BUY)
  IView.ClearUIData('AuctionPanel')
end

function onhide()
  listening.clear()
  if market then market.leave() end
end

ondestroy = onhide
