local Ui = require 'Ui'

function onshow()
  local offer = self.ViewData
  Ui.text(self, 'Act/Text', Ui.say(offer.text))
  Ui.click(self, 'Act', function() GameCommand.SendCustom(offer.message, offer.values) end)
end

update = require('Things').refresh  -- whoever carries or sits no longer hears of things nearby
