-- Within a dungeon: how far the role has come, and the way out.

local Ui = require 'Ui'

local function refresh()
  local run = Dungeons.run
  local progress = run and Ui.say(run.foes > 0 and 'UI_Copy_FoesLeft' or 'UI_Copy_Passed', run.name, run.foes) or ''
  Ui.text(self, 'Bar/Progress', RolePropQueryMgr.Dead == 1 and Ui.say('UI_Revive_Title') or progress)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Bar/Leave', function() GameCommand.SendCustom(Dungeons.MESSAGE, { Dungeons.LEAVE }) end)
  listening.event('DungeonProgress', refresh)
  listening.property('Dead', refresh)
  refresh()
end)
