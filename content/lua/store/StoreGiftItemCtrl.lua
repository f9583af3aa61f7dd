-- A gift for having bought so much gold in all.

local Ui = require 'Ui'

local CLAIM_GIFT = 6
local listening = Ui.subscriptions()
local gift

local function draw()
  if not gift then return end
  local cell, paid = Ui.within(self.SceneObject), RolePropQueryMgr.SumPay
  local taken = StoreDataProvider.GetRewardIsGetDataList(gift.ID)
  local closed = taken or paid < gift.need_num
  local currency = CapitalDataProvider.GetCapitalName(gift.need_type)
  Ui.text(cell, 'Need', Ui.say('Store_GiftNeeds', currency, math.min(paid, gift.need_num), gift.need_num))
  Ui.items(cell, 'Item', RewardData.GetItem(gift.rewardId).Items)
  Ui.text(cell, 'Claim/Text', Ui.say(taken and 'UI_FUND_DESC_0_38' or 'UINinjaDelega_19'))
  Ui.click(cell, 'Claim', function() GameCommand.SendCustom(StoreDataProvider.CLIENT_CUSTOMMSG_PAY, { CLAIM_GIFT, gift.ID }) end)
  GameTools.SetButtonGray(cell:GetChildObject('Claim'):Get(Image), closed, closed)
end

function onsetdata(record)
  gift = record.AppendData
  listening.clear()
  listening.property('SumPayGold', draw)
  listening.record(StoreDataProvider.KVRec, draw)
  draw()
end

ondestroy = listening.clear
