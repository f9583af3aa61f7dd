local Server, Things, Ui = require 'Server', require 'Things', require 'Ui'

function onshow()
  local offer = self.ViewData
  Ui.text(self, 'Act/Text', Ui.say(offer.text))
  Ui.click(self, 'Act', function()
    if not Things.hands_are_full() then Things.stand_still() end  -- a walk may wait for them
    Server.ask(offer.message, table.unpack(offer.values))
  end)
end

update = Things.refresh  -- whoever carries or sits no longer hears of things nearby
