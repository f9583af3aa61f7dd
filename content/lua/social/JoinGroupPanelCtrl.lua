-- The role's team, and the ways into one.

local Team, Ui = require 'Team', require 'Ui'

local FIRST_PLAYER = 10  -- lower ids are mercenaries'

-- What the team is for, and the way there.
local function show_target(target)
  Ui.show(self, 'Window/Target', target)
  if not target then return end
  Ui.text(self, 'Window/Target/Text', Ui.say('Team_For', Ui.say(target.desc)))
  Ui.click(self, 'Window/Target/Go', function()
    Ui.close(self.ViewName)
    local offers = target.NpcId ~= 0 and 'NewNinjaDelegaPanel' or ''  -- opens on arrival
    FindPathManager.Instance:FindPathByLua(FindPathType.FindPathType_Daily, target.NpcId, target.Pos, target.SceneId, nil, nil, offers,
                                           false, ObjID())
  end)
end

local function refresh()
  local members, leader = TeamDataProvider.GetTeamDataList({}, true), RolePropQueryMgr.LeaderID
  Ui.rows(self, 'Window/Member', members, function(row, member)
    Ui.text(self, row .. '/Name', member.rguid < FIRST_PLAYER and TextData.GetCharacterText(member.memName) or member.memName)
    Ui.text(self, row .. '/Note', Ui.say(member.rguid == leader and 'Team_LeaderLevel' or 'Team_Level', member.level))
  end)
  Ui.rows(self, 'Window/Request', TeamDataProvider.GetRequestByType(Team.WANTS_TO_JOIN), function(row, request)
    Ui.text(self, row .. '/Name', request.fname)
    Ui.text(self, row .. '/Note', Ui.say('Team_WantsToJoin', request.level))
    for button, accepted in pairs { Accept = 1, Refuse = 0 } do
      Ui.click(self, row .. '/' .. button, function() Team.answer(request.uid, accepted) end)
    end
  end)
  show_target(TeamData.GetItemById(RolePropQueryMgr.TeamTarget))
  Ui.show(self, 'Window/Empty', #members == 0)
  Ui.show(self, 'Window/Find', #members == 0)
  Ui.show(self, 'Window/Leave', #members > 0)
  Ui.show(self, 'Window/Gather', #members > 0 and leader == RolePropQueryMgr.RGuid)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Find', function() Ui.open('JoinGroupHallPanel') end)
  Ui.click(self, 'Window/Invite', function() Ui.open('GroupInvitePanel') end)
  Ui.click(self, 'Window/Comrades', function() Ui.open('ComradePanel') end)
  Ui.click(self, 'Window/Gather', function()
    TeamDataProvider.ArrayTeam()
    Ui.tip('Team_Tips_11')
  end)
  Ui.click(self, 'Window/Leave', function() TeamDataProvider.ExitGroup() end)
  listening.record('team_rec', refresh)
  listening.record('BeRequestRecord', refresh)
  listening.property('LeaderID', refresh)
  listening.property('TeamTarget', refresh)
  refresh()
end)
