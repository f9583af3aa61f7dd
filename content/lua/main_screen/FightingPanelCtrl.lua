-- Tells for a moment how the role's fighting capacity has changed.

local Ui = require 'Ui'

local SECONDS = 2

local known, ends

local function show_change()
  local now = RolePropQueryMgr.FightingCapacity
  if now == known then return end
  Ui.text(self, 'Change/Text', Ui.say('UI_Main_PowerChange', now, string.format('%+d', now - known)))
  Ui.show(self, 'Change', true)
  known, ends = now, GameTools.GetRealTimeSceneStartup() + SECONDS
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  known = RolePropQueryMgr.FightingCapacity
  listening.property('FightingCapacity', show_change)
end)

function update()
  if ends and GameTools.GetRealTimeSceneStartup() > ends then
    ends = nil
    Ui.show(self, 'Change', false)
  end
end
