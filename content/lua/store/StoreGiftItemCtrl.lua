-- A gift for having bought so much of a currency in all.

local Offers, Ui = require 'Offers', require 'Ui'

local listening = Ui.subscriptions()
local gift

local function draw()
  if not gift then return end
  local cell, reward = Ui.within(self.SceneObject), Offers.claimable(gift.ID, gift.need_num, gift.need_type)
  Ui.text(cell, 'Need', reward.progress)
  Ui.items(cell, 'Item', RewardData.GetItem(gift.rewardId).Items)
  Ui.text(cell, 'Claim/Text', Ui.say(reward.is_taken and 'UI_FUND_DESC_0_38' or 'UINinjaDelega_19'))
  Ui.click(cell, 'Claim', reward.claim)
  GameTools.SetButtonGray(cell:GetChildObject('Claim'):Get(Image), not reward.is_due, not reward.is_due)
end

function onsetdata(record)
  gift = record.AppendData
  listening.clear()
  listening.property('SumPayGold', draw)
  listening.record(StoreDataProvider.KVRec, draw)
  draw()
end

ondestroy = listening.clear
