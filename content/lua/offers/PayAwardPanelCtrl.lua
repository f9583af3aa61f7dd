-- What is offered for a time or for having paid. A page has a `name`, watch(listening, redraw), and draw(), which returns the
-- lines for Trade.lua and a text below them.

local Trade, Ui = require 'Trade', require 'Ui'

local PAGES = { require 'AwardsPage', require 'PacksPage', require 'FundsPage', require 'PrivilegesPage',
                require 'RoundTablePage' }

local listening = Ui.subscriptions()

local function turn_to(number)
  local page, names = PAGES[number], {}
  for place, one in ipairs(PAGES) do names[place] = Ui.say(one.name) end
  Trade.choices(self, 'Window/Choice', names, number, turn_to)
  local function draw()
    local lines, below = page.draw()
    Trade.lines(self, lines)
    Ui.text(self, 'Window/Standing', below or '')
  end
  listening.clear()
  page.watch(listening, draw)
  listening.every(1, 'Offers', draw)
  draw()
end

function onshow() turn_to(1) end

onhide, ondestroy = listening.clear, listening.clear
