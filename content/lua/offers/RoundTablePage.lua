-- The round table: each turn costs something or was earned by buying gold, and some turns bring a prize.

local Items, Offers, Ui = require 'Items', require 'Offers', require 'Ui'

local TURN = 4
local TURNS, FREE_TURNS = 'RoundTableTurns', 'RoundTableFree'

local function draw()
  if not StoreMoneyData.TablePlayIsCanOpen() then return {} end
  local role, lines, is_next = Ui.role(), {}, true
  local made, free = role:QueryPropInt(TURNS), role:QueryPropInt(FREE_TURNS)
  local price = Ui.money(StoreMoneyData.GetTablePlayCostType(), StoreMoneyData.GetTablePlayOneCost())
  local awards = StoreMoneyData.mRoundTableData.awardItems
  for place, award in ipairs(awards) do
    local items, is_won = {}, made >= award.Count
    local can_turn = is_next and (not is_won or place == #awards)  -- also when all prizes are won
    for _, item in ipairs(award.items) do table.insert(items, string.format('%d,%d,0', item.itemID, item.count)) end
    local content, first = Items.list(table.concat(items, ';'))
    table.insert(lines, {
      item = first, name = Ui.say('Offer_Turn', award.Count), facts = content,
      note = is_won and not can_turn and Ui.say('UI_FUND_DESC_0_38') or '',
      buttons = { can_turn and { free > 0 and Ui.say('Offer_TurnFree', free) or Ui.say('Offer_TurnFor', price),
                                               function() Offers.send(TURN, free > 0 and 1 or 0) end } or nil },
    })
    is_next = is_next and is_won
  end
  return lines, Ui.say('Offer_Turns', made) ..
    (StoreMoneyData.HasChargeValue() and ' ' .. Ui.say('Offer_EarnTurn', StoreMoneyData.GetChargeCountForFree()) or '')
end

return {
  name = 'Offer_RoundTable',
  watch = function(listening, redraw)
    listening.property(TURNS, redraw)
    listening.property(FREE_TURNS, redraw)
  end,
  draw = draw,
}
