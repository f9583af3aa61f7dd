-- Activities that reward who has bought gold, and festivals.

local Offers, Trade, Ui = require 'Offers', require 'Trade', require 'Ui'

local STEPS = 100  -- a reward's number is its activity's ID times this, and its index

local function draw()
  local lines, ends, about = {}, math.huge, ''
  local function add(activity, index, reward, needed, text)
    table.insert(lines, Offers.reward(activity.ID * STEPS + index, text, reward, needed))
    ends = math.min(ends, activity.EndDate // 1000)
  end
  for _, activity in ipairs(StoreMoneyData.GetPayAwardMainBtnDataList()) do
    about = about .. activity.UIDesc .. ' '
    for _, step in ipairs(activity.mPayAwardItemList) do
      add(activity, step.Index, step.ItemReward, step.Value, activity.UITitle .. ': ' .. step.UIText)
    end
  end
  local now = TimeSyncManager.Instance:ServerNowSecond() * 1000
  for _, festival in pairs(StoreMoneyData.mNewYearDic) do
    local is_open = festival.State == 1 and festival.StartDate <= now and now < festival.EndDate
    if is_open and RolePropQueryMgr.Level >= festival.OpenLevel then
      for _, step in ipairs(festival.mPayAwardItemList) do
        add(festival, step.Index, step.ItemReward, step.Value, Ui.say(festival.ActivityName))
      end
    end
  end
  return lines, #lines > 0 and about .. Ui.say('Offer_Ends', Trade.time_until(ends)) or ''
end

return {
  name = 'Offer_Awards',
  watch = function(listening, redraw)
    listening.record(StoreDataProvider.KVRec, redraw)
    listening.property('SumPayGold', redraw)
  end,
  draw = draw,
}
