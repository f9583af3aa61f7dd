-- What is offered for a time or for having paid.

local Trade, Ui = require 'Trade', require 'Ui'

local PAGES = { require 'AwardsPage', require 'PacksPage', require 'FundsPage', require 'PrivilegesPage',
                require 'RoundTablePage' }

local listening = Ui.subscriptions()

function onshow() Trade.page(self, listening, PAGES, 1) end

onhide, ondestroy = listening.clear, listening.clear
