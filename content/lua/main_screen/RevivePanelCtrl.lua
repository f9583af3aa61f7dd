-- The left panel opens it when the role dies, and closes it when the role lives again.

local REVIVE = 670

function onshow()
  require('Ui').click(self, 'Window/Revive', function() GameCommand.SendCustom(REVIVE, { 0 }) end)
end
