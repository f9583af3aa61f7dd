-- Another player, as the server has described him (ChatFeature.lua), and what can be done with him.

local Bonds, Chat, Team, Ui = require 'Bonds', require 'Chat', require 'Team', require 'Ui'

local function draw()
  local player = self.ViewData
  local function closing(action)
    return function()
      Ui.close(self.ViewName)
      action(player.rguid, player.name)
    end
  end

  Ui.picture(self, 'Window/Head', GameTools.GetPlayerHeadIcon(player.job, player.sex))
  Ui.text(self, 'Window/Name', Chat.plain(player.name))
  local guild = player.guild ~= '' and Chat.plain(player.guild) or Ui.say('UI_worldWar_040')
  Ui.text(self, 'Window/Note', Ui.say('Team_Level', player.level) .. '\n' .. guild)
  Ui.text(self, 'Window/Partners', #player.partners > 0 and Ui.say('Player_Partners', table.concat(player.partners, ', ')) or '')
  local actions = { Block = Chat.block, Whisper = Chat.whisper, Invite = Team.invite, Marry = Bonds.marry, Teach = Bonds.teach,
                    Learn = Bonds.learn, Garden = Bonds.visit_garden, Divorce = Bonds.divorce }
  Ui.click(self, 'Window/Videos', closing(function(rguid) Ui.open('PlayVideoPanel', rguid) end))
  Ui.text(self, 'Window/Block/Text', Ui.say(ChatDataprovider.InBlackList(player.rguid) and 'Player_Unblock' or 'Player_Block'))
  local is_spouse = Bonds.spouse() == player.rguid
  local shown = { Marry = not is_spouse, Garden = is_spouse, Divorce = is_spouse }
  for button, action in pairs(actions) do
    -- Nobody does these with himself.
    Ui.show(self, 'Window/' .. button, player.rguid ~= RolePropQueryMgr.RGuid and shown[button] ~= false)
    Ui.click(self, 'Window/' .. button, closing(action))
  end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.record('CoupleRec', draw)
  draw()
end)
