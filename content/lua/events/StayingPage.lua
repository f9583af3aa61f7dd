-- Rewards for time in the game, each counted from the one before.

local Items, Server, Trade, Ui = require 'Items', require 'Server', require 'Trade', require 'Ui'

local WELFARE, TAKE = 664, 2

local function draw()
  local role, lines = Ui.role(), {}
  local following, since = role:QueryPropInt('OnlineReward'), role:QueryPropInt64('OnlineSince')
  for id, row in pairs(ActivityAnnouncementData.mActivityOnlineRewardItemDic) do
    local content, first = Items.list(RewardData.GetItem(tonumber(row.rewardId)).Items)
    local left = since + tonumber(row.CDTime) - TimeSyncManager.Instance:ServerNowSecond()
    table.insert(lines, {
      item = first, name = Ui.say('News_After', tonumber(row.CDTime) // 60), facts = content,
      note = id < following and Ui.say('UI_FUND_DESC_0_38') or id == following and left > 0 and Trade.time(left) or '',
      buttons = { id == following and left <= 0 and
        { Ui.say('UINinjaDelega_19'), function() Server.ask(WELFARE, TAKE) end } or nil },
    })
  end
  return lines, Ui.say('News_StayingAbout')
end

return {
  name = 'News_Staying',
  watch = function(listening, redraw)
    for _, property in ipairs { 'OnlineReward', 'OnlineSince' } do listening.property(property, redraw) end
  end,
  draw = draw,
}
