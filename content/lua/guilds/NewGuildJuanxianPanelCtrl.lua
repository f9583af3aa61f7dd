-- What the role can donate to its guild, and how much contribution that is worth.

local Guild, Ui = require 'Guild', require 'Ui'

function onshow()
  Ui.rows(self, 'Window/Donation', Guild.rows(GuildData.GetGuildDonateDataDic()), function(row, choice)
    local currency, price = choice.DonateCapitalType, choice.DonateCapitalValue
    Ui.text(self, row .. '/Name', Ui.money(currency, price))
    Ui.text(self, row .. '/Note', Ui.say('Guild_Earns', choice.RewardCapitalNum))
    Ui.click(self, row .. '/Give', function()
      if StoreDataProvider.GetCoinByType(currency) < price then return Ui.tip('Guild_TooPoor') end
      Guild.donate(choice.ID)
    end)
  end)
end
