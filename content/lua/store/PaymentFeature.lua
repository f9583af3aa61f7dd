-- While a payment runs the player can tap nothing. A limit counts only what the server has credited, so with a second tap
-- he would pay twice for what is sold once.

local Ui = require 'Ui'

local WAIT, TIMER = 'ReconnectionWaitPanel', 'PaymentWait'
local LONGEST_WAIT = 20  -- seconds; some publishers tell nothing of a payment that was broken off
local PAUSE = 0.5  -- after what was paid for has come: a second tap was meant for the same
local waits = false

local function end_wait()
  if not waits then return end  -- others wait with the same panel
  waits = false
  TimerManager.Instance:RemoveTimer(TIMER, true)
  Ui.close(WAIT)
end

local pay = Patch.Original(ChannelMgr, 'Purchase')
Patch.Set(ChannelMgr, 'Purchase', function(...)
  if not MorvaneMgr.isWebPurchase then
    waits = true
    Ui.open(WAIT)
    TimerManager.Instance:AddOnceTimer(TIMER, LONGEST_WAIT, end_wait)
  end
  pay(...)
end)

ClientEventManager.Instance:AddEventListener('CloseReconWaitPanel', end_wait)  -- the player hasn't paid
Ui.between_roles(end_wait)  -- the login waits with the same panel
Ui.subscriptions().record('ChargeRewardRec', function() TimerManager.Instance:AddOnceTimer('Paid', PAUSE, end_wait) end)

-- A receipt may have been lost with the connection. It is sent again with the role's return, and not only within half a
-- minute, in which he could pay again.
ClientEventManager.Instance:AddEventListener('SceneLoaded', function() ChannelMgr.Instance:AutoReplyOrder() end)
