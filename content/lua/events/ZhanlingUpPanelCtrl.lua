-- Tells that the battle pass has reached a new level.

local Ui = require 'Ui'

local listening = Ui.subscriptions()

local function draw() Ui.text(self, 'Window/Info', Ui.say('UI_Pass_Risen', RolePropQueryMgr.ZhanlingLevel)) end

function onshow()
  listening.clear()
  listening.property('ZhanlingLevel', draw)
  draw()
end

onhide, ondestroy = listening.clear, listening.clear
