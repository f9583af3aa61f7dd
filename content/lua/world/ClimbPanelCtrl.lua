-- The handle of a climbing point, which is the UI data: up, and down again for whoever hangs there.

local Things, Ui = require 'Things', require 'Ui'

local was_up

local function refresh()
  local role, point = UnitObjectManager.Instance.mRoleObject, self.ViewData
  local is_up = role:QuickGetCompClimbing()
  if is_up and was_up == false then CameraManager.Instance:ResetCamera() end  -- behind him, as the point turns him
  was_up = is_up
  Ui.text(self, 'Handle/Text', Ui.say(is_up and 'Climb_Down' or 'Climb_Up'))
  Ui.click(self, 'Handle', function()
    if is_up then
      GameCommand.SendClimbOffToServer(point.Index, point.Position)
    elseif Things.hands_are_full() then
      Ui.tip('Thing_HandsFull')
    else
      GameCommand.SendClimbToServer(point.Index, point.uPosition)
    end
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.property('MoveType', refresh)
  refresh()
end)
