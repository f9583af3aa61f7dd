-- For a role without a guild: it joins one, or founds its own.

local Chat, Guild, Ui = require 'Chat', require 'Guild', require 'Ui'

local function join(guild)
  if RolePropQueryMgr.Level < guild.entry_level then return Ui.tip('Refused_Level', guild.entry_level) end
  if guild.members >= guild.room then return Ui.tip('Guild_Full') end
  Guild.join(guild.id)
end

local function found(name, cost)
  if not name:find('%S') then return Ui.tip('Guild_Nameless') end
  if StoreDataProvider.GetCoinByType(cost.CostType) < cost.CostNum then return Ui.tip('Guild_TooPoor') end
  Guild.found(Chat.plain(name))
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local cost, name = GuildData.GetGuildSetting(), self:GetChildObject('Window/Input'):Get(InputField)
  Ui.text(self, 'Window/Cost', Ui.say('Guild_Costs', Ui.money(cost.CostType, cost.CostNum)))
  Ui.click(self, 'Window/Found', function() found(name.Content, cost) end)
  listening.property('GuildGuid', function()
    if RolePropQueryMgr.GuildGuid == 0 then return end
    Ui.close(self.ViewName)
    Ui.open('GuildMainPanel')
  end)
  Guild.follow_guilds(listening, function(guilds)
    Ui.lines(self, 'Guild', guilds, function(row, guild)
      Ui.text(self, row .. '/Name', guild.name)
      Ui.text(self, row .. '/Note', Ui.say('Guild_Size', guild.level, guild.members, guild.room))
      Ui.click(self, row .. '/Join', function() join(guild) end)
    end)
  end)
end)
