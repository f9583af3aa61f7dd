-- What to say in the guild's chat when somebody is new there. The UI data has the type of the texts in guild_welcome.xml,
-- and the newcomer's name.

local Chat, Guild, Ui = require 'Chat', require 'Guild', require 'Ui'

function onshow()
  local texts, newcomer = {}, self.ViewData.name
  for _, welcome in ipairs(Guild.rows(GuildData.mGuildWelcomeItemDic)) do
    if welcome.Type == self.ViewData.type then table.insert(texts, TextData.FormatText(welcome.Text, { newcomer })) end
  end
  Ui.text(self, 'Window/Who', Ui.say('Guild_Welcome_' .. self.ViewData.type, newcomer))
  Ui.rows(self, 'Window/Line', texts, function(row, text)
    Ui.text(self, row .. '/Name', text)
    Ui.click(self, row .. '/Say', function()
      if Chat.send(Chat.GUILD, ChatEnum.ChatText .. text) then Ui.close(self.ViewName) end
    end)
  end)
end
