-- A reward for each day on which the player comes.

local Items, Offers, Server, Ui = require 'Items', require 'Offers', require 'Server', require 'Ui'

local WELFARE, SIGN_IN = 664, 1

local function draw()
  local role, lines = Ui.role(), {}
  local signed, days = RolePropQueryMgr.ContinuousSign, role:QueryPropInt('SignDays')
  for day, row in pairs(ActivityAnnouncementData.mSignItemItemDic) do
    local rewards = RewardData.GetItem(tonumber(row.RewardId)).Items
    if row.CumulativeID ~= '' then rewards = rewards .. ';' .. RewardData.GetItem(tonumber(row.CumulativeID)).Items end
    local content, first = Items.list(rewards)
    local is_next = day == signed + 1 and day <= days
    local action = role:QueryPropInt('SignedToday') == 0 and Ui.say('News_SignIn') or
      Ui.say('News_MakeUp', Ui.money(Offers.GOLD, row.RetroactiveMoney))
    table.insert(lines, {
      item = first, name = Ui.say('News_Day', day),
      facts = row.MonthCardtWice == 1 and Ui.say('News_Double', content) or content,
      note = day <= signed and Ui.say('UI_FUND_DESC_0_38') or '',
      buttons = { is_next and { action, function() Server.ask(WELFARE, SIGN_IN, day) end } or nil },
    })
  end
  return lines, Ui.say('News_SignInAbout')
end

return {
  name = 'News_SignIn',
  watch = function(listening, redraw)
    for _, property in ipairs { 'ContinuousSign', 'SignDays', 'SignedToday' } do listening.property(property, redraw) end
  end,
  draw = draw,
}
