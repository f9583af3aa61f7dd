-- Covers the screen while the player waits for a place on a full server.

local Ui = require 'Ui'

function start()
  Ui.click(self, 'Leave', function() NetManager.Instance:Back2LoginPanel() end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.event('OnLoginQueue', function(position) Ui.text(self, 'Text', Ui.say('UI_Login_Queue', position)) end)
end)
