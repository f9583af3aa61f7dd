-- Tells that the battle pass has reached a new level.

local Ui = require 'Ui'

local function draw() Ui.text(self, 'Window/Info', Ui.say('UI_Pass_Risen', RolePropQueryMgr.ZhanlingLevel)) end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.property('ZhanlingLevel', draw)
  draw()
end)
