-- Weddings, and lessons between masters and apprentices: local Bonds = require 'Bonds'.

local Server, Ui = require 'Server', require 'Ui'

local BOND, WED, LEAVE, DRUNK, TEACH, LEARN, CLAIM, DIVORCE, FIREWORKS = 620, 1, 2, 3, 4, 5, 6, 7, 8
local COUPLE, TIES, RGUID, NAME, KIND, SIDE = 'CoupleRec', 'ApprenticeRec', 0, 1, 2, 2  -- records and their columns
local TASKS, STATE = 'ApprenticeDailyRec', 1

local Bonds = { MESSAGE = BOND, FIREWORKS = FIREWORKS, TIES = TIES, TASKS = TASKS,
                DONE = 1, CLAIMED = 2 }

-- The rguid and name of the player whom the role is married to, and the kind of their wedding.
function Bonds.spouse()
  local mirror = Ui.role()
  if mirror:GetRecordRows(COUPLE) == 0 then return end
  return mirror:QueryRecordInt64(COUPLE, 0, RGUID), mirror:QueryRecordString(COUPLE, 0, NAME), mirror:QueryRecordInt(COUPLE, 0, KIND)
end

function Bonds.marry(rguid)
  local spouse, name = Bonds.spouse()
  if spouse then return Ui.tip('Bond_Married', name) end
  Ui.open('MarryMainPanel', { rguid = rguid })
end

function Bonds.wed(rguid, kind) Server.ask(BOND, WED, rguid, kind) end

function Bonds.visit_garden() Server.ask(BOND, WED, (Bonds.spouse()), 0) end

function Bonds.divorce()
  local _, name, kind = Bonds.spouse()
  local rules = MarryData.GetMarryMiscellaneouItem(kind)
  Ui.ask('Bond_Divorce', 'Bond_AskDivorce', function() Server.ask(BOND, DIVORCE) end, name,
         Ui.money(rules.ForceDivorceMoneyType, rules.ForceDivorceMoneyNum))
end

function Bonds.light_fireworks() Server.ask(BOND, FIREWORKS) end

function Bonds.leave_wedding() Server.ask(BOND, LEAVE) end
function Bonds.count_drink() GameCommand.SendCustom(BOND, { DRUNK }) end

-- The names of the role's apprentices, or of its masters, and who they are, by rguid.
function Bonds.tied(is_master)
  local mirror, names, players = Ui.role(), {}, {}
  for row = 0, mirror:GetRecordRows(TIES) - 1 do
    if (mirror:QueryRecordInt(TIES, row, SIDE) == 1) == is_master then
      table.insert(names, mirror:QueryRecordString(TIES, row, NAME))
      players[mirror:QueryRecordInt64(TIES, row, RGUID)] = true
    end
  end
  return names, players
end

-- The first lesson with a player costs something and ties the two.
local function lesson(request, is_master, question)
  return function(rguid, name)
    local other, reach = UnitObjectManager.Instance:FindUnitObjectByRGuid(rguid), ApprenticeData.GetCgCondition().distance
    local way = other and other.Position - UnitObjectManager.Instance.mRoleObject.Position
    if not way or way.x * way.x + way.z * way.z > reach * reach then return Ui.tip('Bond_TooFar', name) end

    local function begin() Server.ask(BOND, request, rguid) end
    local _, tied = Bonds.tied(is_master)
    if tied[rguid] then return begin() end
    local cost = ApprenticeData.GetStCondition()
    Ui.ask('Bond_Lessons', question, function()
      if StoreDataProvider.GetCoinByType(cost.cost_type) < cost.cost_count then return Ui.tip('UI_Money_004') end
      begin()
    end, name, Ui.money(cost.cost_type, cost.cost_count))
  end
end

Bonds.teach = lesson(TEACH, true, 'Bond_AskApprentice')
Bonds.learn = lesson(LEARN, false, 'Bond_AskMaster')

-- What has come of a daily task today: DONE, CLAIMED or nil.
function Bonds.state_of(task)
  local mirror, row = Ui.record_row(TASKS, task)
  return mirror and mirror:QueryRecordInt(TASKS, row, STATE)
end

function Bonds.claim(task) Server.ask(BOND, CLAIM, task) end

return Bonds
