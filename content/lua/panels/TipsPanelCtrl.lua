-- Shows the tips of TipsFeature, the newest lowest.

local function draw()
  Tips.changed = false
  for row = 1, Tips.ROWS do
    local tip = Tips.shown[row]
    self:GetChildObject('Tip' .. row):SetActive(tip ~= nil)
    if tip then self:GetChildText('Tip' .. row .. '/Text').Content = tip.text end
  end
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
