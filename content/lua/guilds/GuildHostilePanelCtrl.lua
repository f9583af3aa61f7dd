-- How the guild stands towards the others. The members of hostile and hunted ones are marked, and enemies where guilds fight.

local Guild, Ui = require 'Guild', require 'Ui'

local STANCES = 3

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Guild.follow_stances(listening, function(guilds)
    Ui.show(self, 'Window/Empty', #guilds == 0)
    Ui.lines(self, 'Guild', guilds, function(row, guild)
      local following = (guild.stance + 1) % STANCES
      Ui.text(self, row .. '/Name', guild.name)
      Ui.text(self, row .. '/Note', Ui.say('Guild_Stance_' .. guild.stance))
      Ui.text(self, row .. '/Change/Text', Ui.say('Guild_ToStance_' .. following))
      Ui.show(self, row .. '/Merge', GuildData.GetGuildPositionData(RolePropQueryMgr.GuildPosition).Amalgamate == 1)
      Ui.click(self, row .. '/Merge', function()
        Ui.ask('Guild_Merge', 'Guild_AskMerge', function()
          Ui.close 'GuildHostilePanel'  -- if it is still there
          Guild.merge(guild.id)
        end, guild.name)
      end)
      Ui.click(self, row .. '/Change', function()
        if Guild.may('Announcement') then Guild.take_stance(guild.id, following) end
      end)
    end)
  end)
end)
