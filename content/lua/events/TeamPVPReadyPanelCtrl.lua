-- The two camps before a battle. Its UI data is their text, see LingdangDataProvider.GetStringData.

local Ui = require 'Ui'

local function show(both)
  for camp, members in ipairs { both:match('(.*)#(.*)') } do
    local side = camp == LingdangCacheData.myCamp and 'Ours' or 'Theirs'
    local lines = {}
    for name, level in members:gmatch('%d+:([^:]*):%d+:%d+:(%d+):%d+:%d+') do
      table.insert(lines, Ui.say('UI_Bell_Member', name, level))
    end
    Ui.text(self, 'Window/' .. side, table.concat(lines, '\n'))
  end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Ready', function()
    Bells.provider:Ready(1)
    Ui.show(self, 'Window/Ready', false)
    Ui.show(self, 'Window/Waiting', true)
  end)
  listening.event('InitLingdangMemberData', function(members) show(Bells.provider:GetStringData(members)) end)
  show(self.ViewData)
end)

-- The battle begins for all at once: when the last is ready, or without those who never say so.
function update()
  if TimeSyncManager.Instance:ServerNowSecond() >= LingdangCacheData.pTime then Ui.close(self.ViewName) end
end
