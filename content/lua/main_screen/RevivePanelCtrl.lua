-- The left panel opens it when the role dies, and closes it when the role lives again.

local Server, Ui, Ways = require 'Server', require 'Ui', require 'Ways'

local REVIVE = 670

local function revive() Server.ask(REVIVE, 0) end

function onshow()
  Ui.click(self, 'Window/Revive', revive)
  -- What would help the next time.
  Ui.rows(self, 'Window/Jump/', LoseJumpData.GetItemsByLevel(RolePropQueryMgr.Level), function(path, jump)
    Ui.text(self, path .. '/Text', Ui.say(jump.name))
    Ui.click(self, path, function()
      revive()
      Ways.lead(jump.param)
    end)
  end)
end
