-- Another player, as the server has described him (ChatFeature.lua), and what can be done with him.

local Bonds, Chat, Team, Ui = require 'Bonds', require 'Chat', require 'Team', require 'Ui'

function onshow()
  local player = self.ViewData
  local function closing(action)
    return function()
      Ui.close(self.ViewName)
      action(player.rguid, player.name)
    end
  end

  self:GetChildObject('Window/Head'):Get(UGUIImageLoader):SetImagePath(GameTools.GetPlayerHeadIcon(player.job, player.sex))
  Ui.text(self, 'Window/Name', Chat.plain(player.name))
  Ui.text(self, 'Window/Note', Ui.say('Team_Level', player.level) .. '\n' .. Chat.plain(player.guild))
  Ui.click(self, 'Window/Whisper', closing(Chat.whisper))
  Ui.click(self, 'Window/Invite', closing(Team.invite))
  Ui.click(self, 'Window/Marry', closing(Bonds.marry))
  Ui.click(self, 'Window/Teach', closing(Bonds.teach))
end
