-- The role's comrades: a team that has sworn to stand together, under a name that all of it wears.

local Server, Ui = require 'Server', require 'Ui'

local COMRADES, SWEAR, RAISE, PART, ASK = 897, 1, 2, 3, 4

local function request(...) Server.ask(COMRADES, ...) end

-- What a foe brings now, and the intimacy from which it is more.
local function benefit(intimacy)
  local now, following = 0
  for _, step in pairs(TeammateData.mTeamRewardDic) do
    if intimacy >= step.mIntimacy then now = math.max(now, step.mIntiBenefits)
    else following = math.min(following or step.mIntimacy, step.mIntimacy) end
  end
  return now, following
end

local function refresh(intimacy)
  local sworn = RolePropQueryMgr.ComradeTeamGuid ~= 0
  local now, following = benefit(intimacy)
  Ui.text(self, 'Window/State', not sworn and Ui.say('Comrade_None') or
    Ui.say('Comrade_Close', intimacy, Ui.copper(now)) .. (following and '\n' .. Ui.say('Comrade_More', following) or ''))
  Ui.rows(self, 'Window/Name', TeammateData.GetDataList(), function(row, name)
    Ui.text(self, row .. '/Name', name.name)
    Ui.text(self, row .. '/Note', name.provence)
    Ui.show(self, row .. '/Take', RolePropQueryMgr.ComradeTitle ~= name.name .. ',,')
    Ui.click(self, row .. '/Take', function() request(SWEAR, tonumber(name.id)) end)
  end)
  local cost = TeammateData.GetUpCost(RolePropQueryMgr.ComradeTitleColor + 1)
  Ui.show(self, 'Window/Part', sworn)
  Ui.show(self, 'Window/Raise', sworn and cost)
  Ui.text(self, 'Window/Price', sworn and cost and Ui.copper(cost.cost) or '')
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Raise', function() request(RAISE) end)
  Ui.click(self, 'Window/Part', function()
    Ui.ask('Comrade_Title', 'Comrade_AskPart', function() request(PART) end)
  end)
  listening.message(COMRADES, function(args) refresh(args:GetInt(2)) end)
  refresh(0)
  GameCommand.SendCustom(COMRADES, { ASK })
end)
