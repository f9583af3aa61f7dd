-- Keeps the store's red dots in step with what the role has paid and claimed, and with what is there again.

local Ui = require 'Ui'

local listening = Ui.subscriptions()

local function renew_dots()
  -- The panel lights the dot of the gifts, but doesn't put it out.
  Ui.show(self, 'content/CC/RightBtn/4/Red', StoreDataProvider.IsShowStoreRed())
  ClientEventManager.Instance:DispatchEvent('ChangeStoreRed')
  self:frushSubBtn()
end

function onshow()
  listening.clear()
  listening.property('SumPayGold', renew_dots)
  listening.record(StoreDataProvider.KVRec, renew_dots)
  listening.record(StoreDataProvider.RandomShopRedRec, renew_dots)
end

onhide, ondestroy = listening.clear, listening.clear
