-- What the guild shows of itself: its announcement, and for whoever may change them its name and its flag.

local Chat, Guild, Ui = require 'Chat', require 'Guild', require 'Ui'

local function editor(field, text, right, change)
  local input = self:GetChildObject('Window/' .. field):Get(InputField)
  input.Content = text
  Ui.click(self, 'Window/Change' .. field, function()
    if not input.Content:find('%S') then return Ui.tip('Chat_Empty') end
    if Guild.may(right) then change(Chat.plain(input.Content)) end
  end)
end

function onshow()
  local guild = GuildDataProvider.guilddata
  editor('Notice', guild.guildInfo, 'Announcement', Guild.announce)
  editor('Name', guild.guildName, 'ReName', Guild.rename)
  Ui.rows(self, 'Window/Flag', GuildData.GetFlagList(), function(path, flag)
    Ui.picture(self, path, flag.IconPath)
    Ui.click(self, path, function()
      if Guild.may('ReName') then Guild.change_flag(flag.ID) end
    end)
  end)
end
