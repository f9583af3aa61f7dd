-- The guild's tasks. The role takes one as a quest, which also earns contribution.

local Guild, Ui = require 'Guild', require 'Ui'

local STAR = 24  -- its width

function onshow()
  Ui.click(self, 'Window/Chest', function() Guild.take_chest() end)
  Ui.rows(self, 'Window/Task', Guild.rows(GuildData.mTaskItemList), function(row, task)
    Ui.text(self, row .. '/Name', Ui.say(task.Name))
    self:GetChildObject(row .. '/Stars'):Get(RectTransform).SizeDelta = Vector2(STAR * task.Star, STAR)
    Ui.text(self, row .. '/Note', Ui.say('Guild_Earns', task.Bonus))
    Ui.click(self, row .. '/Take', function()
      Guild.take_task(task.ID)
      Ui.close(self.ViewName)
      Ui.close('GuildMainPanel')
    end)
  end)
end
