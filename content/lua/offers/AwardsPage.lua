-- Activities that reward who has bought gold, and festivals.

local Offers, Ui = require 'Offers', require 'Ui'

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
  for _, activity in pairs(StoreMoneyData.mNewYearDic) do
    local type = activity.ActivityType
    local festival = StoreMoneyData.isTimeInOpen(type) and StoreMoneyData.NewYearTable(type)
    for index, step in pairs(festival and festival[type] or {}) do
      add(festival, index, step.ItemReward, step.Value1, Ui.say(festival.ActivityName))
    end
  end
  return lines, #lines > 0 and about .. Ui.say('Offer_Ends', Offers.time_left(ends)) or ''
end

return {
  name = 'Offer_Awards',
  watch = function(listening, redraw)
    listening.record(StoreDataProvider.KVRec, redraw)
    listening.property('SumPayGold', redraw)
  end,
  draw = draw,
}
