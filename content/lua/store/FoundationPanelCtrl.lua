-- Once the opening fund has ended, it is no longer sold.

local Ui = require 'Ui'

local BUY = 'content/CC/FoundationPanelPanel/SVLC_anniu'
local listening = Ui.subscriptions()

local function check_end()
  local has_ended = self.m_EndTime > 0 and TimeSyncManager.Instance:ServerNowSecond() >= self.m_EndTime
  Ui.show(self, BUY, self.m_IsBuy or not has_ended)
end

function onshow()
  listening.clear()
  listening.every(0.2, 'Fund', check_end)
end

onhide, ondestroy = listening.clear, listening.clear
