-- The guild's pages, and what the server tells for them on request: local Guild = require 'Guild'.

local Ui = require 'Ui'

local Guild = { CONTRIBUTION = 7 }  -- a currency

local REQUEST, MESSAGE = 70, 34
local FIGURES, DONATE, TRAIN, TAKE_TASK, APPLICANTS, ANSWER, BUILD, LOG, LEAVE, LIST, JOIN, FOUND, TAKE_WAGE, WORK, TAKE_DUE,
  PARTY, ANSWER_QUESTION, CHASE = 200, 201, 202, 203, 204, 205, 206, 207, 208, 209, 210, 211, 212, 213, 214, 215, 216, 217

local function request(what)
  return function(...) GameCommand.SendCustom(REQUEST, { what, ... }) end
end

Guild.donate, Guild.train, Guild.take_task = request(DONATE), request(TRAIN), request(TAKE_TASK)
Guild.answer = request(ANSWER)  -- an applicant, by rguid and 1 or 0
Guild.build = request(BUILD)    -- the next level of a kind of building
Guild.leave, Guild.join, Guild.found, Guild.take_wage = request(LEAVE), request(JOIN), request(FOUND), request(TAKE_WAGE)
Guild.take_due = request(TAKE_DUE)                 -- the wages for work
Guild.party, Guild.chase = request(PARTY), request(CHASE)
Guild.answer_question = request(ANSWER_QUESTION)  -- by an id of guild_fast_answer.xml

-- Whether the role's position has a right of guild_position.xml. If not, the player is told.
function Guild.may(right)
  local position = GuildData.GetGuildPositionData(RolePropQueryMgr.GuildPosition)
  if position and position[right] == 1 then return true end
  Ui.tip('Guild_NoRight')
end

-- A table's rows by their ids.
function Guild.rows(map)
  local rows = {}
  for _, row in pairs(map) do table.insert(rows, row) end
  table.sort(rows, function(a, b) return a.ID < b.ID end)
  return rows
end

-- Has the server tell something, and calls show(rows, args) whenever it comes. The rows are those of Ui.read_rows.
local function follower(what, first, columns)
  return function(listening, show)
    listening.message(MESSAGE, function(args)
      if args:GetInt(2) == what then show(Ui.read_rows(args, first, columns), args) end
    end)
    GameCommand.SendCustom(REQUEST, { what })
  end
end

local RGUID, NAME, LEVEL = { 'rguid', 'GetInt64' }, { 'name', 'GetString' }, { 'level', 'GetInt' }

local follow_members = follower(FIGURES, 4, { RGUID, NAME, LEVEL, { 'position', 'GetInt' }, { 'contribution', 'GetInt' } })

-- Those who are online, and as a second value the level that the role has trained to.
function Guild.follow_members(listening, show)
  follow_members(listening, function(members, args) show(members, args:GetInt(3)) end)
end

Guild.follow_applicants = follower(APPLICANTS, 3, { RGUID, NAME, LEVEL })
Guild.follow_log = follower(LOG, 3, { { 'time', 'GetInt64' }, { 'event', 'GetString' }, { 'who', 'GetString' },
                                      { 'what', 'GetString' }, { 'number', 'GetInt' } })
Guild.follow_guilds = follower(LIST, 3, { { 'id', 'GetInt64' }, NAME, LEVEL, { 'members', 'GetInt' }, { 'room', 'GetInt' },
                                          { 'entry_level', 'GetInt' } })
Guild.follow_work = follower(WORK, 3, { { 'kind', 'GetInt' }, { 'done', 'GetInt' }, { 'paid', 'GetInt' } })

return Guild
