-- Keeps the texts of the event "TipsPanel_ShowTip" for a moment each, and opens the panel that shows them.

local Ui = require 'Ui'

Tips = { ROWS = 3, shown = {}, changed = false }  -- the newest first
local SECONDS = 2.5

ClientEventManager.Instance:AddEventListener('TipsPanel_ShowTip', function(text)
  table.insert(Tips.shown, 1, { text = tostring(text), ends = GameTools.GetRealTimeSceneStartup() + SECONDS })
  Tips.shown[Tips.ROWS + 1] = nil
  Tips.changed = true
  -- A panel that is switched off answers with a tip.
  if UnLockData.GetFunctionSwitch('TipsPanel') then Ui.open('TipsPanel') end
end)
