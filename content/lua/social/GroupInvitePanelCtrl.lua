-- The players nearby, to be invited into the role's team.

local Team, Ui = require 'Team', require 'Ui'

local function list_players()
  local players = Team.strangers()
  Ui.show(self, 'Window/Empty', #players == 0)
  Ui.lines(self, 'Player', players, function(row, player)
    local rguid, name = player:QueryPropInt64('RGuid'), player:QueryPropString('Name')
    Ui.text(self, row .. '/Name', name)
    Ui.text(self, row .. '/Note', Ui.say('Team_Level', player:QueryPropInt('Level')))
    Ui.click(self, row .. '/Invite', function()
      Team.invite(rguid, name)
      Ui.close(self.ViewName)
    end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.every(1, 'Nearby', list_players)  -- they come and go
  list_players()
end)
