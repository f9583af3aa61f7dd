-- While a payment runs the player can tap nothing. A limit counts only what the server has credited, so with a second tap
-- he would pay twice for what is sold once.

local Ui = require 'Ui'

local WAIT, TIMER = 'ReconnectionWaitPanel', 'PaymentWait'
local LONGEST_WAIT = 20  -- seconds; some publishers tell nothing of a payment that was broken off
local PAUSE = 0.5  -- after what was paid for has come: a second tap was meant for the same
local paying_for  -- the product; nil while no payment runs

local function end_wait()
  if not paying_for then return end  -- others wait with the same panel
  paying_for = nil
  TimerManager.Instance:RemoveTimer(TIMER, true)
  if not Ui.is_reconnecting() then Ui.close(WAIT) end
end

local function wait_for(product)
  paying_for = product
  Ui.open(WAIT)
  TimerManager.Instance:AddOnceTimer(TIMER, LONGEST_WAIT, end_wait)
end

local pay = Patch.Original(ChannelMgr, 'Purchase')
Patch.Set(ChannelMgr, 'Purchase', function(self, product, ...)
  if not MorvaneMgr.isWebPurchase then wait_for(product) end
  pay(self, product, ...)
end)

ClientEventManager.Instance:AddEventListener('CloseReconWaitPanel', end_wait)  -- the player hasn't paid
ClientEventManager.Instance:AddEventListener('PaySuccessOrFailEvent', function(paid)
  if paid == 0 then end_wait() end
end)
Ui.between_roles(end_wait)  -- the login waits with the same panel
Ui.subscriptions().record('ChargeRewardRec', function()
  if not GUIManager.Instance:HasView(WAIT) then return end  -- the role only enters a scene, with what it has paid before
  TimerManager.Instance:AddOnceTimer('Paid', PAUSE, end_wait)
end)

-- A receipt may have been lost with the connection. It is sent again with the role's return, and not only within half a
-- minute, in which he could pay again. The entry has closed the panel, and that of a new scene has ended the timer; both
-- come back unless the order has been credited.
ClientEventManager.Instance:AddEventListener('SceneLoaded', function()
  local channel = ChannelMgr.Instance
  channel:AutoReplyOrder()
  if not paying_for or not Ui.role() then return end
  for _, order in ipairs(channel._IChannel.mLocalOrderList) do
    if order.productId == paying_for then return wait_for(paying_for) end
  end
  end_wait()
end)
