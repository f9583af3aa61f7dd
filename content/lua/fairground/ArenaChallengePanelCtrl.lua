-- The flag of another player, who can be challenged to a duel for it.

local Ui = require 'Ui'

local CHALLENGE = 9004  -- to the server (tools/world/features/places/flag.py)

function onshow()
  Ui.click(self, 'Window/Challenge', function()
    GameCommand.SendCustom(CHALLENGE, {})
    Ui.close(self.ViewName)
  end)
end
