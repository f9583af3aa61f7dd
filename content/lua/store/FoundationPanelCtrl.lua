-- The opening fund isn't sold after its end, and shows no time until the server has told when that is.

local Ui = require 'Ui'

local ROOT = 'content/CC/FoundationPanelPanel/'

local function follow_end()
  local ends = self.m_EndTime
  local has_ended = ends > 0 and TimeSyncManager.Instance:ServerNowSecond() >= ends
  Ui.show(self, ROOT .. 'Time', ends > 0)
  Ui.show(self, ROOT .. 'SVLC_anniu', self.m_IsBuy or not has_ended)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.every(0.2, 'Fund', follow_end)
  follow_end()
end)
