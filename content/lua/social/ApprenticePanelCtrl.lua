-- The daily tasks of masters and of apprentices, and whom the role is tied to.

local Bonds, Chat, Ui = require 'Bonds', require 'Chat', require 'Ui'

local NOTES = { [Bonds.DONE] = 'Bond_Done', [Bonds.CLAIMED] = 'Bond_Claimed' }
local SIDES = { { name = 'Window/Master', is_master = true, tied = 'Bond_Apprentices', alone = 'Bond_NoApprentice' },
                { name = 'Window/Apprentice', is_master = false, tied = 'Bond_Masters', alone = 'Bond_NoMaster' } }

local function refresh()
  for _, side in ipairs(SIDES) do
    local names, tasks = Bonds.tied(side.is_master), {}
    for _, task in pairs(ApprenticeData.GetAllApprenticeDaily(side.is_master)) do
      if #names > 0 or Bonds.state_of(task.id) == Bonds.DONE then table.insert(tasks, task) end  -- a reward outlasts the tie
    end
    table.sort(tasks, function(a, b) return a.id < b.id end)
    Ui.text(self, side.name, #names > 0 and Ui.say(side.tied, table.concat(names, ', ')) or Ui.say(side.alone))
    Ui.rows(self, side.name .. 'Task', tasks, function(row, task)
      local state = Bonds.state_of(task.id)
      Ui.picture(self, row .. '/Icon', task.icon)
      Ui.text(self, row .. '/Name', Ui.say('Bond_Task_' .. task.id))
      Ui.text(self, row .. '/Note', Ui.say(NOTES[state] or 'Bond_Open'))
      Ui.items(self, row .. '/Item', RewardData.GetItem(task.award_id).Items)
      Ui.show(self, row .. '/Claim', state == Bonds.DONE)
      Ui.click(self, row .. '/Claim', function() Bonds.claim(task.id) end)
    end)
  end
end

-- The chat makes a text of it, with a link to the role.
local function call_for_apprentices()
  local call = ChatEnum.ChatText .. 'sys_apprentice_platform_003-' .. RolePropQueryMgr.RGuid
  if Chat.send(Chat.GUILD, call) then Ui.tip('Bond_Called') end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Call', call_for_apprentices)
  listening.record(Bonds.TIES, refresh)
  listening.record(Bonds.TASKS, refresh)
  refresh()
end)
