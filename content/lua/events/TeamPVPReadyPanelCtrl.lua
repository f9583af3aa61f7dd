-- The two camps before a battle. Its UI data is their text, see LingdangDataProvider.GetStringData.

local Ui = require 'Ui'

function onshow()
  for camp, members in ipairs { self.ViewData:match('(.*)#(.*)') } do
    local lines = {}
    for name, level in members:gmatch('%d+:([^:]*):%d+:%d+:(%d+):%d+:%d+') do
      table.insert(lines, Ui.say('UI_Bell_Member', name, level))
    end
    Ui.text(self, 'Window/Camp' .. camp, table.concat(lines, '\n'))
  end
  Ui.click(self, 'Window/Ready', function()
    Bells.provider:Ready(1)
    Ui.close(self.ViewName)
  end)
end
