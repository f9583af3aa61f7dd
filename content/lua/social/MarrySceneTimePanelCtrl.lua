-- Stands over the garden during a wedding: what the guests can do, and the way out.

local Bonds, Chat, Ui = require 'Bonds', require 'Chat', require 'Ui'

local REGISTRAR = 2702

local function bless()
  local words = MarryData.GetMarrySentimentItemList()
  Chat.send(Chat.NEARBY, ChatEnum.ChatText .. MarryData.GetMarrySentimentItem(words[math.random(#words)]).BlessWord)
end

local function show_ceremony() Ui.play_story(MarryData.GetMarrynpcItem(REGISTRAR).StoryID) end

-- Nobody, once they are divorced.
local function show_couple()
  local _, spouse = Bonds.spouse()
  Ui.text(self, 'Bar/Couple', spouse and Ui.say('Bond_Wedding', RolePropQueryMgr.Name, spouse) or '')
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.record('CoupleRec', show_couple)
  show_couple()
  Ui.click(self, 'Bar/Ceremony', show_ceremony)
  Ui.click(self, 'Bar/Bless', bless)
  Ui.click(self, 'Bar/Fireworks', Bonds.light_fireworks)
  Ui.click(self, 'Bar/Leave', Bonds.leave_wedding)
end)
