-- What to say in the guild's chat when somebody is new there. The UI data has the type of the texts in guild_welcome.xml,
-- and the newcomer's name. Who comes while it is shown is welcomed next, also when the cross or Escape passes over the
-- one before.

local Chat, Guild, Ui = require 'Chat', require 'Guild', require 'Ui'

local newcomers = {}  -- the shown one first
local show

local function go_on()
  table.remove(newcomers, 1)
  if newcomers[1] then show() else Ui.close(self.ViewName) end
end

function show()
  local texts, newcomer = {}, newcomers[1]
  for _, welcome in ipairs(Guild.rows(GuildData.mGuildWelcomeItemDic)) do
    if welcome.Type == newcomer.type then table.insert(texts, TextData.FormatText(welcome.Text, { newcomer.name })) end
  end
  Ui.text(self, 'Window/Who', Ui.say('Guild_Welcome_' .. newcomer.type, newcomer.name))
  Ui.rows(self, 'Window/Line', texts, function(row, text)
    Ui.text(self, row .. '/Name', text)
    Ui.click(self, row .. '/Say', function()
      if Chat.send(Chat.GUILD, ChatEnum.ChatText .. text) then go_on() end
    end)
  end)
end

function onshow()
  newcomers = { self.ViewData }
  Ui.click(self, 'Window/Close', go_on)
  show()
end

function update()
  if newcomers[1] and self.ViewData ~= newcomers[#newcomers] then table.insert(newcomers, self.ViewData) end
end

function ondestroy()
  if not Keyboard.WentDown(KeyCode.Escape) then return end
  table.remove(newcomers, 1)
  for _, newcomer in ipairs(newcomers) do Ui.queue(self.ViewName, newcomer) end
end
