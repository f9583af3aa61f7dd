-- The kinds of weddings with the player who is the UI data.

local Bonds, Ui = require 'Bonds', require 'Ui'

function onshow()
  Ui.rows(self, 'Window/Wedding', Ui.values(MarryData.mConfigDic), function(row, wedding)
    local kind = tonumber(wedding.MarryType)
    local rules = MarryData.GetMarryMiscellaneouItem(kind)
    Ui.text(self, row .. '/Name', Ui.say(wedding.MarryTypeDec))
    Ui.text(self, row .. '/Note', Ui.say('Bond_Price', Ui.copper(rules.Value), rules.Level))
    Ui.items(self, row .. '/Item', RewardData.GetItem(wedding.RewardId).Items)
    Ui.click(self, row .. '/Marry', function()
      Ui.close(self.ViewName)
      Bonds.wed(self.ViewData.rguid, kind)
    end)
  end)
end
