-- Counts down to an action, such as a transfer, unless the player does something else first. Its UI data is a
-- ClientConstDefine.TransferDataInfo.

local Ui = require 'Ui'

local listening = Ui.subscriptions()
local action, began

local function finish(call)
  local argument = action.msg_arg
  action = nil
  listening.clear()
  Ui.close(self.ViewName)
  if call then call(argument) end
end

function onshow()
  listening.clear()
  action, began = self.ViewData, GameTools.GetRealTimeSceneStartup()
  Ui.text(self, 'Info', action.msg_info)
  listening.event('BreakProgress', function() if action then finish(action.msg_cancel_call) end end)
  Ui.click(self, 'Cancel', function()
    ClientEventManager.Instance:DispatchEvent('BreakAutoPath')  -- the walk that was to go on there
    ClientEventManager.Instance:DispatchEvent('BreakProgress')
  end)
end

function update()
  if not action then return end
  local passed = GameTools.GetRealTimeSceneStartup() - began
  if passed >= action.msg_time then return finish(action.msg_ok_call) end
  self:GetChildObject('Bar/Fill'):Get(UGUIImageSlider):SetSlider(passed / action.msg_time)
end

ondestroy = listening.clear
