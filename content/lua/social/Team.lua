-- The requests about teams that TeamDataProvider leaves to the scripts, and the list of what teams are formed for.

local Server, Ui = require 'Server', require 'Ui'

local TEAM, INVITE, SET_TARGET, JOIN = 400, 4, 6, 35
local ANSWER = 501

local PLAYER = 2  -- a "Type"

local Team = { WANTS_TO_JOIN = 32 }  -- a kind of request

-- The players in sight who aren't in the role's team, as the server describes them.
function Team.strangers()
  local players = {}
  for _, unit in pairs(UnitObjectManager.Instance.UnitObjects) do
    local mirror = unit.DataObject
    if mirror and mirror:QueryPropInt('Type') == PLAYER and mirror:QueryPropInt64('RGuid') ~= RolePropQueryMgr.RGuid and not unit:IsMyTeam() then
      table.insert(players, mirror)
    end
  end
  return players
end

function Team.invite(rguid, name) Server.ask(TEAM, INVITE, rguid, name) end
function Team.join(leader) Server.ask(TEAM, JOIN, leader) end
function Team.answer(rguid, accepted) Server.ask(ANSWER, Team.WANTS_TO_JOIN, rguid, accepted) end
function Team.set_target(id) GameCommand.SendCustom(TEAM, { SET_TARGET, id }) end  -- the last choice counts, before an answer too

-- Fills a dialog's rows with the targets. `requests` has, by the name of a row's button, what that asks for the target's id.
function Team.list_targets(panel, requests)
  local targets = {}
  for _, main_type in ipairs(TeamData.GetTypes()) do
    for _, target in ipairs(TeamData.GetItem(main_type)) do table.insert(targets, target) end
  end

  Ui.rows(panel, 'Window/Target', targets, function(row, target)
    Ui.text(panel, row .. '/Name', Ui.say(target.desc))
    Ui.text(panel, row .. '/Note', Ui.say('Team_FromLevel', target.minlevel))
    for button, request in pairs(requests) do
      Ui.click(panel, row .. '/' .. button, function()
        if RolePropQueryMgr.Level < target.minlevel then return Ui.tip('Refused_Level', target.minlevel) end
        request(target.id)
        Ui.close(panel.ViewName)
      end)
    end
  end)
end

return Team
