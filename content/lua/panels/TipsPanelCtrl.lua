-- Shows the tips of TipsFeature, the newest lowest.

local Ui = require 'Ui'

local function draw()
  Tips.changed = false
  Ui.rows(self, 'Tip', Tips.shown, function(path, tip) Ui.text(self, path .. '/Text', tip.text) end)
end

onshow = draw

function update()
  local oldest = Tips.shown[#Tips.shown]
  if oldest and GameTools.GetRealTimeSceneStartup() > oldest.ends then
    table.remove(Tips.shown)
    Tips.changed = true
  end
  if Tips.changed then draw() end
end
