-- The commands of testers: the table's, several of them in a line at times, and what is typed.

local Ui = require 'Ui'

local function send(line)
  for command in line:gmatch '[^|]+' do GameCommand.SendGM(command) end
end

function onshow()
  local tools = GMManager.Instance
  tools:SetUIRootVisible(tools.curHideUIMode)  -- also in sight while the others are hidden

  local commands = {}
  for _, kind in pairs(GMData.mGMDic) do
    for _, row in ipairs(kind) do table.insert(commands, row) end
  end
  Ui.lines(self, 'Command', commands, function(line, row)
    Ui.text(self, line .. '/Name', row.desc)
    Ui.text(self, line .. '/Note', row.command)
    Ui.click(self, line .. '/Send', function() send(row.command) end)
  end)

  local typed = self:GetChildObject('Window/Input'):Get(InputField)
  Ui.click(self, 'Window/Send', function() send(typed.Content) end)
end
