-- What the guild pays for work, in the groups of guild_big_wage.xml, and how much of it the role has done.

local Guild, Ui = require 'Guild', require 'Ui'

local function draw(work_by_kind)
  local due = 0
  Ui.rows(self, 'Window/Group', GuildData.GetGuildWageItemList(), function(group, wages)
    Ui.text(self, group .. '/Name', Ui.say(wages.NameId))
    Ui.rows(self, group .. '/Work', GuildData.GetGuildWageList(wages.ID), function(row, wage)
      local work = work_by_kind[wage.Type]
      due = due + (work.done - work.paid) * wage.Money
      Ui.text(self, row .. '/Name', Ui.say(wage.NameId))
      Guild.stars(self, row, wage.StarNum)
      Ui.text(self, row .. '/Note', Ui.say(wage.HintTextId))
      Ui.text(self, row .. '/Done', Ui.say('Guild_Work_Done', work.done, wage.MaxCount, wage.Money))
    end)
  end)
  Ui.text(self, 'Window/Due', Ui.say('Guild_Work_Due', Ui.copper(due)))
  Ui.mark(self, 'Window/Take', due > 0)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Take', function() Guild.take_due() end)
  Guild.follow_work(listening, function(works)
    local work_by_kind = {}
    for _, work in ipairs(works) do work_by_kind[work.kind] = work end
    draw(work_by_kind)
  end)
end)
