-- The offers in the menu, and the documents in which the server describes the awards, the festivals and the round table.

local Offers = require 'Offers'

require('MainMenu').add { order = 53, text = 'Menu_Offers', panel = 'PayAwardPanel' }

local READ = { StoreMoneyData.ParsePayAwardStrXML, StoreMoneyData.ParseNewYearStrXML, StoreMoneyData.ParseRoundTableXML }

return {
  messages = {
    -- A document's kind and text, and when the server was opened and the role created.
    [Offers.MESSAGE] = function(args) READ[args:GetInt(2)](args:GetString(3), args:GetInt64(4), args:GetInt64(5)) end,
  },
}
