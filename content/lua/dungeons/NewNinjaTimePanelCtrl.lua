-- When the activities with fixed times are open.

local Ui = require 'Ui'

function onshow()
  local days, lines = {}, {}
  for day in Ui.say('UI_Daily_Days'):gmatch('[^,]+') do table.insert(days, day) end
  for _, activity in ipairs(NinjaDelegaData.mTimeTableItmeList) do
    for day, slots in pairs(activity.TimeType) do
      for _, slot in ipairs(slots) do
        local time = NinjaDelegaData.mTimeTableList[slot].TimeStr
        table.insert(lines, Ui.say('UI_Daily_Opening', Ui.say(activity.ActivityName), days[day], time))
      end
    end
  end
  Ui.text(self, 'Window/Times', table.concat(lines, '\n'))
end
