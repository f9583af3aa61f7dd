-- Keeps the store's red dots in step with what the role has paid and claimed, and with what is there again. Tells of sales that end.

local Ui = require 'Ui'

local TOP_UP, PACKS = 4, 3  -- a tab, and a view of it

local function renew_dots()
  -- The panel lights the dot of the gifts, but doesn't put it out.
  Ui.show(self, 'content/CC/RightBtn/4/Red', StoreDataProvider.IsShowStoreRed())
  ClientEventManager.Instance:DispatchEvent('ChangeStoreRed')
  self:frushSubBtn()
end

-- With the last pack its sub-tab goes, and would leave an empty page.
local function leave_ended_packs()
  if self.mCurrentTab_bigtype ~= TOP_UP or self.mCurrentTab_type4 ~= PACKS then return end
  if #StoreDataProvider.GetStorePayType3DataList({}) == 0 then self:onClickTypeToogleHandler(TOP_UP) end
end

onshow, onhide = Ui.while_shown(function(listening)
  listening.property('SumPayGold', renew_dots)
  listening.record(StoreDataProvider.KVRec, renew_dots)
  listening.record(StoreDataProvider.RandomShopRedRec, renew_dots)
  listening.record(StoreDataProvider.global_shop_config_redpoint_rec, renew_dots)
  listening.every(1, 'Packs', leave_ended_packs)
end)

function ondestroy()
  onhide()
  -- The store closes by itself when the sale of the chosen goods ends.
  local ends = self.mRightConentObj.IsActive and self.mitemData and self.mitemData.time or 0
  if ends > 0 and ends <= TimeSyncManager.Instance:ServerNowSecond() then Ui.tip('Store_SaleEnded') end
end
