-- The daily auctions: guilds bid first, then all, and at the end the guilds share what was earned.

local Lots, Ui = require 'Lots', require 'Ui'

local auctions

local function choose(number)
  local names, chosen = {}, AuctionData.mAuctionDescList[number]
  for _, auction in ipairs(AuctionData.mAuctionDescList) do table.insert(names, Ui.say(auction.Name)) end
  Ui.choices(self, 'Window/Choice', names, number, choose)
  Ui.text(self, 'Window/Standing', Ui.say('Auction_Times', chosen.StartTime, chosen.GuildSellTime,
                                           chosen.WorldSellTime, chosen.LastFenHongTime))
  auctions.visit(chosen.ID)
end

function onshow()
  ClientEventManager.Instance:DispatchEvent('SendStoreInfoEvent', 2)
  auctions = auctions or Lots.follow(self, 'ShowInPaimai')
  choose(1)
end

function onhide()
  if auctions then auctions.leave() end
end

ondestroy = onhide
