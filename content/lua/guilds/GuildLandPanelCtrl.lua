-- On the guild's land: the ways to its party, its boss and the chase after a thief.

local Guild, Ui = require 'Guild', require 'Ui'

local function show_chase()
  local chase = Guild.thief
  Ui.show(self, 'Bar/Chase', not chase)
  Ui.show(self, 'Bar/Time', chase)
  Ui.text(self, 'Bar/Text', chase and Ui.say('Guild_ChaseOn', chase.name) or Ui.say('Guild_Act_Party'))
  if chase then self:GetChildObject('Bar/Time'):Get(CountDown):setTime(chase.ends, '') end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Bar/Party', function()
    if Guild.question then return Ui.open('GuildFastAnswerPanel', Guild.question) end  -- it has been closed
    Ui.ask('Guild_Party', 'Guild_AskParty', Guild.party, Ui.copper(GuildData.GetGuildSetting().PartyInviteCost))
  end)
  Ui.click(self, 'Bar/Chase', function()
    local currency, price = GuildData.mGuildChaseItem.cost:match('(%d+),(%d+)')
    Ui.ask('Guild_Chase', 'Guild_AskChase', Guild.chase, Ui.money(tonumber(currency), price))
  end)
  Ui.click(self, 'Bar/Boss', function()
    Ui.ask('Guild_Boss', 'Guild_AskBoss', Guild.call_boss)
  end)
  Ui.click(self, 'Bar/Return', Guild.return_to_town)
  listening.event('GuildChase', show_chase)
  show_chase()
end)
