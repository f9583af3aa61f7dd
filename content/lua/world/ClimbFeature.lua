-- Offers the handle of the climbing point that the role is near.
local Ui = require 'Ui'

ClientEventManager.Instance:AddEventListener('ShowClibmingHandle', function(point)
  PlayerClimbingTreeData.mShowClimbHandle = point ~= nil
  if point then Ui.open('ClimbPanel', point) else Ui.close('ClimbPanel') end
end)
