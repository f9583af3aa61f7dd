-- Covers the screen while a level loads, and shows how far that has come.

local bar, label, shown

function start()
  bar, label = self:GetChildUGUIImageSlider('Bar/Fill'), self:GetChildText('Percent')
end

function update()
  local percent = math.floor(math.min(LoadingManager.Instance.Progress, 1) * 100)
  if percent == shown then return end
  shown = percent
  bar:SetSlider(percent / 100)
  label.Content = percent .. '%'
end

onshow = update
