-- The members who are online, with what they have contributed.

local Guild, Ui = require 'Guild', require 'Ui'

local listening = Ui.subscriptions()

function onshow()
  Ui.rows(self, 'Window/Member', {})
  Guild.follow(listening, function(_, members)
    Ui.rows(self, 'Window/Member', members, function(row, member)
      Ui.text(self, row .. '/Name', member.name)
      Ui.text(self, row .. '/Note', Ui.say('Guild_Member_' .. member.position, member.level))
      Ui.text(self, row .. '/Contribution', member.contribute)
      Ui.click(self, row .. '/Look', function()
        ClientEventManager.Instance:DispatchEvent('sendLookPlayerInfoByRGUIDToLua', member.guid)
      end)
    end)
  end)
end

onhide, ondestroy = listening.clear, listening.clear
