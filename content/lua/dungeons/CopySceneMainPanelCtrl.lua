-- Within a dungeon: how far the role has come, and the way out.

local Server, Ui = require 'Server', require 'Ui'

local LINE, TWO_LINES = 130, 230  -- of the bar

local function tell(text, width) Ui.fit(self, 'Bar/Progress', text, width, 18, 12) end

local function refresh()
  local run = Dungeons.run
  if RolePropQueryMgr.Dead == 1 then
    tell(Ui.say('UI_Revive_Title'), TWO_LINES)
  elseif run and run.foes > 0 then
    tell(Ui.say('UI_Copy_FoesLeft', run.name, run.foes), LINE)  -- the number has a line of its own
  else
    tell(run and Ui.say('UI_Copy_Passed', run.name) or '', TWO_LINES)
  end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Bar/Leave', function() Server.ask(Dungeons.MESSAGE, Dungeons.LEAVE) end)
  listening.event('DungeonProgress', refresh)
  listening.property('Dead', refresh)
  refresh()
end)
