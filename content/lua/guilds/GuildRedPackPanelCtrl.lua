-- The red packets that the role can give to its guild.

local Guild, Ui = require 'Guild', require 'Ui'

function onshow()
  Ui.rows(self, 'Window/Packet', Guild.rows(GuildData.mGuildRedpackDataList), function(row, packet)
    Ui.text(self, row .. '/Name', Ui.say(packet.Name))
    local money, members = Ui.copper(packet.Money), packet.Amount
    Ui.text(self, row .. '/Note', Ui.say('Guild_PacketFor', money, members))
    Ui.click(self, row .. '/Give', function()
      Ui.ask('Guild_GivePacket', 'Guild_PacketFor', function() Guild.give_packet(packet.ID) end, money, members)
    end)
  end)
end
