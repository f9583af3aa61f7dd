-- What is on, and what comes with being there: the daily sign-in, the rewards for staying, and a survey.

local Trade, Ui = require 'Trade', require 'Ui'

local PAGES = { require 'NewsPage', require 'SignInPage', require 'StayingPage', require 'SurveyPage' }

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Trade.page(self, listening, PAGES, 1)
end)
