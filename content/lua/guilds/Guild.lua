-- The guild's pages, and what the server tells for them on request: local Guild = require 'Guild'.

local Guild = { CONTRIBUTION = 7 }  -- a currency

local REQUEST, MESSAGE = 70, 34
local FIGURES, DONATE, TRAIN, TAKE_TASK = 200, 201, 202, 203
local MEMBER_VALUES = 5

function Guild.donate(id) GameCommand.SendCustom(REQUEST, { DONATE, id }) end
function Guild.train(type) GameCommand.SendCustom(REQUEST, { TRAIN, type }) end
function Guild.take_task(id) GameCommand.SendCustom(REQUEST, { TAKE_TASK, id }) end

-- A table's rows by their ids.
function Guild.rows(map)
  local rows = {}
  for _, row in pairs(map) do table.insert(rows, row) end
  table.sort(rows, function(a, b) return a.ID < b.ID end)
  return rows
end

local function read(args)
  local members = {}
  for place = 4, args:GetCount() - 1, MEMBER_VALUES do
    local member = GuildMember()
    member.guid, member.name, member.level = args:GetInt64(place), args:GetString(place + 1), args:GetInt(place + 2)
    member.position, member.contribute = args:GetInt(place + 3), args:GetInt(place + 4)
    table.insert(members, member)
  end
  return args:GetInt(3), members
end

-- Asks for the level that the role has trained to and the members, and calls show(trained, members) whenever they come.
function Guild.follow(listening, show)
  listening.message(MESSAGE, function(args)
    if args:GetInt(2) == FIGURES then show(read(args)) end
  end)
  GameCommand.SendCustom(REQUEST, { FIGURES })
end

return Guild
