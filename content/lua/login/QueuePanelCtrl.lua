-- Covers the screen while the player waits for a place on a full server.

local Ui = require 'Ui'
local listening = Ui.subscriptions()

function start()
  Ui.click(self, 'Leave', function() NetManager.Instance:Back2LoginPanel() end)
end

function onshow()
  listening.clear()
  listening.event('OnLoginQueue', function(position) Ui.text(self, 'Text', Ui.say('UI_Login_Queue', position)) end)
end

onhide, ondestroy = listening.clear, listening.clear
