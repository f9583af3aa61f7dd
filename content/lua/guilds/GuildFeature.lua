local MainMenu, Ui = require 'MainMenu', require 'Ui'

MainMenu.add { order = 70, text = 'Guild_Title', open = function()
  if RolePropQueryMgr.GuildGuid == 0 then return Ui.tip('Guild_None') end
  Ui.open('GuildMainPanel')
end }
MainMenu.add { order = 71, text = 'Rank_Title', panel = 'RankPanel' }

-- The members of a ranked team get cells of goods, which by themselves show nothing of a player.
Patch.Set(RankTowerPlayerGridItemRenderer, 'setData', function(cell, member)
  Ui.text(Ui.within(cell.gameObject), 'Frame/Info/Text', Ui.say('Rank_Member', member.name, member.level, member.power))
end)
