-- Points an idle player at what the first step of a guide names, until he does something. The UI data is the guide's id.

local Ui = require 'Ui'

local BETWEEN_LOOKS = 0.5  -- seconds; a new prompt, too, sets the idle time to 0, but for less than this

local step, looks_astir

-- Nil unless the player sees it.
local function target()
  local panel = GUIManager.Instance:GetView(step.prefabName)
  local widget = panel and panel:GetChildObject(step.path)
  return widget and widget.IsActive and not QuestMainLeftCheck.MainLeftHide and widget or nil
end

local function look()
  looks_astir = QuestManager.Instance.mGuideToDoTaskTime > 0 and 0 or looks_astir + 1
  if looks_astir > 1 or not target() then Ui.close(self.ViewName) end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  step, looks_astir = GuideData.GetGuideItemDataByGuideId(self.ViewData).stepData[1], 0
  listening.every(BETWEEN_LOOKS, 'Guide', look)
  if not target() then return end
  Ui.show(self, 'Tip', true)
  Ui.text(self, 'Tip/Text', Ui.say(step.tip))
  local tip = self:GetChildRectTransform('Tip')
  tip.Position = target().Transform.Position
  tip.AnchoredPosition = tip.AnchoredPosition + StringParseUntil.ParseStr2Vec2(step.tipPosStr)
end)
