-- Which players the role may fight. The server keeps it.

local Server, Ui = require 'Server', require 'Ui'

local COMBAT, MODE, SPARE = 665, 1, 2
local MODES = { 'Peace', 'Justice', 'Free' }
local PROTECTIONS = { 'TeamProtect', 'GuildProtect' }  -- 0 spares them

local function show()
  local role = Ui.role()
  for mode, name in ipairs(MODES) do Ui.mark(self, 'Window/' .. name, mode == role:QueryPropByte('PKStatus')) end
  for _, name in ipairs(PROTECTIONS) do Ui.mark(self, 'Window/' .. name, role:QueryPropInt(name) == 0) end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  for mode, name in ipairs(MODES) do
    Ui.click(self, 'Window/' .. name, function() GameCommand.SendCustom(COMBAT, { MODE, mode }) end)  -- the last choice counts, before an answer too
  end
  for _, name in ipairs(PROTECTIONS) do
    Ui.click(self, 'Window/' .. name, function() Server.ask(COMBAT, SPARE, name) end)
    listening.property(name, show)
  end
  listening.property('PKStatus', show)
  show()
end)
