-- What is on, and what comes with being there: the daily sign-in, the rewards for staying, and a survey.

local Trade, Ui = require 'Trade', require 'Ui'

local PAGES = { require 'NewsPage', require 'SignInPage', require 'StayingPage', require 'SurveyPage' }

local listening = Ui.subscriptions()

function onshow() Trade.page(self, listening, PAGES, 1) end

onhide, ondestroy = listening.clear, listening.clear
