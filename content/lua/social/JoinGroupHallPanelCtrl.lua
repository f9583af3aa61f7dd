-- The ways into a team, as the UI data says: what teams are formed for, of which the player founds one or has the server find
-- one; or the teams nearby.

local Team, Ui = require 'Team', require 'Ui'

local NEARBY = 1001

local function list_teams()
  local leaders = {}
  for _, player in ipairs(Team.strangers()) do
    if player:QueryPropInt64('LeaderID') == player:QueryPropInt64('RGuid') then table.insert(leaders, player) end
  end
  Ui.show(self, 'Window/Empty', #leaders == 0)
  Ui.show(self, 'Window/List', true)
  Ui.lines(self, 'Team', leaders, function(row, leader)
    local rguid = leader:QueryPropInt64('RGuid')
    Ui.text(self, row .. '/Name', leader:QueryPropString('Name'))
    Ui.text(self, row .. '/Note', Ui.say('Team_LeaderLevel', leader:QueryPropInt('Level')))
    Ui.click(self, row .. '/Join', function()
      Team.join(rguid)
      Ui.close(self.ViewName)
    end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  if self.ViewData ~= NEARBY then
    return Team.list_targets(self, { Create = TeamDataProvider.CreateGroup, Match = TeamDataProvider.StartMatch })
  end
  IView.SetUIData(self.ViewName, nil)  -- others open the panel without any
  listening.every(1, 'NearbyTeams', list_teams)  -- they come and go
  list_teams()
end)
