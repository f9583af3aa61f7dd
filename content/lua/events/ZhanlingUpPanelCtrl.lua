-- Tells that the battle pass has reached a new level.

local Ui = require 'Ui'

function onshow() Ui.text(self, 'Window/Info', Ui.say('UI_Pass_Risen', RolePropQueryMgr.ZhanlingLevel)) end
