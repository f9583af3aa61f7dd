-- What is offered for a time or for having paid.

local Trade, Ui = require 'Trade', require 'Ui'

local PAGES = { require 'AwardsPage', require 'PacksPage', require 'FundsPage', require 'PrivilegesPage',
                require 'RoundTablePage' }

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Trade.page(self, listening, PAGES, 1)
end)
