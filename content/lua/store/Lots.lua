-- What is up for auction, in the halls that the server knows: the market, and the auctions of auction_desc.xml.

local Items, Server, Trade, Ui = require 'Items', require 'Server', require 'Trade', require 'Ui'

local Lots = { MARKET = 0 }

local AUCTION, LIST, BID, PUT_UP = 893, 1, 2, 3
local FIRST_LOT = 4  -- in the message
local COLUMNS = { { 'number', 'GetInt' }, { 'item', 'GetInt64' }, { 'description', 'GetString' }, { 'seller', 'GetInt64' },
                  { 'sellers_name', 'GetString' }, { 'bidder', 'GetInt64' }, { 'bidders_name', 'GetString' },
                  { 'next_bid', 'GetInt64' }, { 'buy_out', 'GetInt64' }, { 'opens', 'GetInt64' }, { 'ends', 'GetInt64' } }
local NOBODY = 0
local SILVER = 1
local IDS = { 'MainTypeID', 'SubType', 'MinType' }  -- by a category's level

function Lots.price(amount) return Ui.money(SILVER, amount) end

function Lots.put_up(piece) Server.ask(AUCTION, PUT_UP, piece.uniqueId) end

local function facts(lot)
  local parts, gear = {}, AuctionData.ParseAuctionEquipProp(lot.description)
  if lot.seller ~= NOBODY then
    table.insert(parts, Ui.say(lot.seller == RolePropQueryMgr.RGuid and 'Auction_Own' or 'Auction_From', lot.sellers_name))
  end
  if gear and gear.EquipStar > 0 then table.insert(parts, Ui.say('Auction_Stars', gear.EquipStar)) end
  for _, property in ipairs(gear and gear.RandomPropList or {}) do
    table.insert(parts, string.format('%s +%d', Items.property(property.PropName), property.PropValue))
  end
  return table.concat(parts, ', ')
end

local function line(lot)
  local own, is_open, buttons = RolePropQueryMgr.RGuid, TimeSyncManager.Instance:ServerNowSecond() >= lot.opens, {}
  local function offer(key, amount)
    local text = Ui.say(key, Lots.price(amount))
    local function bid() Server.ask(AUCTION, BID, lot.number, amount) end
    table.insert(buttons, { text, function() Ui.ask('Func_Store', 'Auction_Ask', bid, Items.name(lot.item), text) end })
  end
  if is_open and lot.seller ~= own then
    offer('Auction_BuyOut', lot.buy_out)
    if lot.bidder ~= own and lot.next_bid < lot.buy_out then offer('Auction_Bid', lot.next_bid) end
  end
  local time = Ui.say(is_open and 'Auction_Left' or 'Auction_Opens', Trade.time_until(is_open and lot.ends or lot.opens))
  local leader = lot.bidder == NOBODY and Ui.say('Auction_NoBid') or lot.bidder == own and Ui.say('Auction_Leading') or
    Ui.say('Auction_Leads', lot.bidders_name)
  return { item = lot.item, facts = facts(lot), note = time .. '\n' .. leader, buttons = buttons }
end

-- Whether an item belongs to the category to which the path leads.
local function belongs(item, path)
  local gear = ItemData.GetEquip(item)
  local kind = gear and path[1] and path[1].Uncommon == 1 and 'Uncommon' or ''
  for level, genre in ipairs(path) do
    if (gear or ItemData.GetItem(item))[kind .. IDS[level]] ~= genre[IDS[level]] then return false end
  end
  return true
end

-- Calls heard(lots, level) with a hall's lots and the role's standing as a seller, now and after each change.
function Lots.listen(listening, hall, heard)
  listening.message(AUCTION, function(args)
    if args:GetInt(2) == hall then heard(Ui.read_rows(args, FIRST_LOT, COLUMNS), args:GetInt(3)) end
  end)
  GameCommand.SendCustom(AUCTION, { LIST, hall })
end

-- Keeps a panel showing the lots of a hall and the categories that have this flag. What it returns follows another hall
-- with visit(hall), and stops with leave(). `heard` is as above.
function Lots.follow(panel, flag, heard)
  local listening, self = Ui.subscriptions(), {}
  local lots, path = {}, {}

  local function draw()
    local genres, names = table.move(path, 1, #path, 1, {}), { Ui.say('UI_Item_002') }
    local last = path[#path]
    for _, genre in ipairs(last and AuctionData.GetChildGenre(#path + 1, last[IDS[#path]]) or AuctionData.GetGenreByType(1)) do
      if genre[flag] == 1 then table.insert(genres, genre) end
    end
    for number, genre in ipairs(genres) do
      names[number + 1] = Ui.say(genre.Name)
      local icon = panel:GetChildObject('Window/Genre' .. number + 1 .. '/Icon')
      icon:SetActive(true)
      icon:Get(UGUIImageLoader):SetImagePath(genre.Icon)
    end
    Ui.choices(panel, 'Window/Genre', names, #path + 1, function(number)
      path = table.move(genres, 1, math.min(number - 1, #path), 1, {})
      if number > #path + 1 then table.insert(path, genres[number - 1]) end
      draw()
    end)

    local lines = {}
    for _, lot in ipairs(lots) do
      if belongs(lot.item, path) then table.insert(lines, line(lot)) end
    end
    Trade.lines(panel, lines)
  end

  function self.visit(hall)
    lots, path = {}, {}
    listening.clear()
    Lots.listen(listening, hall, function(new_lots, level)
      lots = new_lots
      draw()
      if heard then heard(lots, level) end
    end)
    listening.every(1, 'Auction', draw)
  end

  self.leave = listening.clear
  return self
end

return Lots
