-- The guild's tasks. The role takes one as a quest, which also earns contribution.

local Guild, Ui = require 'Guild', require 'Ui'

function onshow()
  Ui.click(self, 'Window/Chest', function() Guild.take_chest() end)
  Ui.rows(self, 'Window/Task', Guild.rows(GuildData.mTaskItemList), function(row, task)
    Ui.text(self, row .. '/Name', Ui.say(task.Name))
    Guild.stars(self, row, task.Star)
    Ui.text(self, row .. '/Note', Ui.say('Guild_Earns', task.Bonus))
    Ui.click(self, row .. '/Take', function()
      Guild.take_task(task.ID)
      Ui.close(self.ViewName)
      Ui.close('GuildMainPanel')
    end)
  end)
end
