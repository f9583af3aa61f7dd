-- What to say in the guild's chat when somebody is new there. The UI data has the type of the texts in guild_welcome.xml,
-- and the newcomer's name. The cross passes over him.

local Chat, Guild, Ui = require 'Chat', require 'Guild', require 'Ui'

local series = require('Series').of(self)

function series.show(newcomer)
  local texts = {}
  for _, welcome in ipairs(Guild.rows(GuildData.mGuildWelcomeItemDic)) do
    if welcome.Type == newcomer.type then table.insert(texts, TextData.FormatText(welcome.Text, { newcomer.name })) end
  end
  Ui.text(self, 'Window/Who', Ui.say('Guild_Welcome_' .. newcomer.type, newcomer.name))
  Ui.rows(self, 'Window/Line', texts, function(row, text)
    Ui.text(self, row .. '/Name', text)
    series.click(row .. '/Say', function()
      if Chat.send(Chat.GUILD, ChatEnum.ChatText .. text) then series.go_on() end
    end)
  end)
  series.click('Window/Close', series.go_on)
end

function series.is_same(a, b) return a.type == b.type and a.name == b.name end

onshow, update, ondestroy = series.onshow, series.update, series.ondestroy
