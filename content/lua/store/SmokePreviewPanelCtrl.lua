-- The draw of bowls, one or ten at a time: what may be inside, and what they are taken for.

local Items, Server, Trade, Ui = require 'Items', require 'Server', require 'Trade', require 'Ui'

local BOWLS, RULE, TICKET = 891, 1, 1
local FREE, GOODS, MONEY = 0, 1, 2
local chosen = 1

-- How the next draw is paid, also in words.
local function payment(tab, role)
  if not tab.Isten and TimeSyncManager.Instance:ServerNowSecond() >= role:QueryPropInt64('NextFreeBowl') then
    return FREE, Ui.say('Offer_Free')
  end
  local bowls = tab.Isten and 10 or 1
  local goods = SmokePreviewData.GetPrize_Type_RuleData(RULE).ConsumptionGoods
  local item, amount = tonumber(goods:match('^%d+')), tonumber(goods:match('%d+$')) * bowls
  if Items.count(item) >= amount then return GOODS, Items.amount(item, amount) end
  local ticket = SmokePreviewData.GetLuck_ticket(TICKET)
  return MONEY, Ui.money(ticket[1], ticket[2] * bowls)
end

-- The name of the luck that comes with so many bowls.
local function luck(count)
  local reached = SmokePreviewData.GetRamenCheckNum(count)
  for _, gain in ipairs(SmokePreviewData.GetDraw_prize_probabilityList()) do
    if gain.CumulativeNumberOfDrawPrize == reached then return Ui.say(gain.Name) end
  end
  return Ui.say('Bowl_NoLuck')
end

local function draw()
  local role, tabs = Ui.role(), SmokePreviewData.GeteLoteryTabTable()[1]
  local names = {}
  for number, tab in ipairs(tabs) do names[number] = Ui.say(tab.bg_name) end
  Ui.choices(self, 'Window/Choice', names, chosen, function(number)
    chosen = number
    draw()
  end)
  local tab = tabs[chosen]
  local way, price = payment(tab, role)
  local lines = { { name = names[chosen], facts = Ui.say('Bowl_Holds'), note = '', buttons = {
    -- A quick second tap must not pay in another way than the button says.
    { Ui.say('Bowl_Draw', price), function() Server.ask(BOWLS, tab.ID, way) end },
  } } }
  for _, prize in ipairs(SmokePreviewData.GetSmokeItemList()) do
    for _, one in ipairs(prize.Tab) do
      if one == tab.ID then table.insert(lines, { item = prize.ID, facts = 'x' .. prize.ItemNum, note = '', buttons = {} }) end
    end
  end
  Trade.lines(self, lines)
  local count, about = role:QueryPropInt('Bowls'), SmokePreviewData.GetDraw_stringItem(RULE).Describe
  Ui.text(self, 'Window/Standing', Ui.say('Bowl_Count', Ui.say(about), count, luck(count)))
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.view(Items.BAG, draw)
  listening.property('Bowls', draw)
  listening.every(1, 'Bowls', draw)
  draw()
end)
