-- The guild's pages, and what the server tells for them on request: local Guild = require 'Guild'.

local Server, Ui = require 'Server', require 'Ui'

local Guild = { CONTRIBUTION = 7, LAND = 101, MESSAGE = 34 }  -- a currency, a scene, and the server's message

local REQUEST = 70

local function request(what)
  return function(...) Server.ask(REQUEST, what, ...) end
end

Guild.donate, Guild.train, Guild.take_task = request(201), request(202), request(203)
Guild.answer = request(205)  -- an applicant, by rguid and 1 or 0
Guild.build = request(206)   -- the next level of a kind of building
Guild.leave, Guild.join, Guild.found, Guild.take_wage = request(208), request(210), request(211), request(212)
Guild.take_due = request(214)                    -- the wages for work
Guild.party, Guild.chase, Guild.call_boss = request(215), request(217), request(230)
Guild.answer_question = request(216)             -- by an id of guild_fast_answer.xml
Guild.take_chest, Guild.give_packet = request(220), request(221)
Guild.appoint, Guild.dismiss = request(222), request(223)  -- a member, by rguid; to a position
Guild.announce, Guild.rename, Guild.change_flag = request(224), request(225), request(226)
Guild.take_stance, Guild.merge = request(227), request(229)  -- towards and with another guild, by its id

-- The panel that shows the role its guild, or leads it to one.
function Guild.home() return RolePropQueryMgr.GuildGuid == 0 and 'GuildListPanel' or 'GuildMainPanel' end

function Guild.return_to_town()
  local CHANGE_SCENE, TOWN = 519, 1001
  Server.ask(CHANGE_SCENE, TOWN)
end

-- Whether the role's position has a right of guild_position.xml. If not, the player is told.
function Guild.may(right)
  local position = GuildData.GetGuildPositionData(RolePropQueryMgr.GuildPosition)
  if position and position[right] == 1 then return true end
  Ui.tip('Guild_NoRight')
end

function Guild.rank(member) return Ui.say('Guild_Rank', member.level, Ui.say('Guild_Position_' .. member.position)) end

-- Shows so many stars in a row, which tell what it is worth.
function Guild.stars(panel, row, count)
  local STAR = 24  -- its width
  panel:GetChildObject(row .. '/Stars'):Get(RectTransform).SizeDelta = Vector2(STAR * count, STAR)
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
    listening.message(Guild.MESSAGE, function(args)
      if args:GetInt(2) == what then show(Ui.read_rows(args, first, columns), args) end
    end)
    GameCommand.SendCustom(REQUEST, { what })
  end
end

local RGUID, NAME, LEVEL = { 'rguid', 'GetInt64' }, { 'name', 'GetString' }, { 'level', 'GetInt' }

local follow_members = follower(200, 4, { RGUID, NAME, LEVEL, { 'position', 'GetInt' }, { 'contribution', 'GetInt' } })

-- The members, and as a second value the level that the role has trained to.
function Guild.follow_members(listening, show)
  follow_members(listening, function(members, args) show(members, args:GetInt(3)) end)
end

Guild.follow_applicants = follower(204, 3, { RGUID, NAME, LEVEL })
Guild.follow_log = follower(207, 3, { { 'time', 'GetInt64' }, { 'event', 'GetString' }, { 'who', 'GetString' },
                                      { 'what', 'GetString' }, { 'number', 'GetInt' } })
Guild.follow_guilds = follower(209, 3, { { 'id', 'GetInt64' }, NAME, LEVEL, { 'members', 'GetInt' }, { 'room', 'GetInt' },
                                          { 'entry_level', 'GetInt' } })

local follow_work = follower(213, 4, { { 'kind', 'GetInt' }, { 'done', 'GetInt' }, { 'paid', 'GetInt' } })

-- The work that is paid for, and as a second value whether the role can still take this week's wage.
function Guild.follow_work(listening, show)
  follow_work(listening, function(works, args) show(works, args:GetInt(3) == 1) end)
end

Guild.follow_stances = follower(228, 3, { { 'id', 'GetInt64' }, NAME, { 'stance', 'GetInt' } })

return Guild
