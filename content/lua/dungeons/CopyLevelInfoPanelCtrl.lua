-- A level, and the way into it. Its UI data is the level's CopyData or its id.

local Ui = require 'Ui'

local function passed_levels()
  local normal, hard = CopyDataProvider.GetCopyDataList({}, {})
  local passed = {}
  for _, levels in ipairs { normal, hard } do
    for _, level in ipairs(levels) do passed[level.copyId] = true end
  end
  return passed
end

local function enter(level)
  local passed = passed_levels()
  for needed in level.Unlocklevel:gmatch('%d+') do
    if not passed[tonumber(needed)] then return Ui.tip('UI_Copy_PassFirst') end
  end
  Dungeons.enter(level.Id, level.LevelLimit)
end

function onshow()
  local data = self.ViewData
  local level = type(data) == 'number' and ChapterData.GetCopyDataByID(data) or data.conf
  Ui.text(self, 'Window/Name', level.Num .. ' ' .. TextData.GetText(level.Name))
  Ui.text(self, 'Window/Task', TextData.GetText(level.BattleInfo))
  Ui.items(self, 'Window/Item', level.DropIcons)
  Ui.click(self, 'Window/Enter', function() enter(level) end)
end
