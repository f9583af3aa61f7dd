-- Works the mechanism that the role stands at; the UI data is the client's OperateData.

local Server, Ui = require 'Server', require 'Ui'

local WORLD, OPERATE = 467, 5

local listening = Ui.subscriptions()

function onshow()
  listening.clear()
  local mechanism = self.ViewData
  local function show_hands(hands) Ui.text(self, 'Hands', string.format('%d/%d', hands, mechanism.count)) end
  Ui.click(self, 'Turn', function() Server.ask(WORLD, OPERATE, mechanism.objID) end)
  listening.event('UpdateControllerPlayers', show_hands)
  show_hands(mechanism.value)
end

ondestroy = listening.clear
