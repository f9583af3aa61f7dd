-- Draws the menu through which the features are reached: a button for each entry of MainMenu, named after its text's key.

local MainMenu, Ui = require 'MainMenu', require 'Ui'

local MENU = 'content/RT/Menu'
local COLUMNS, WIDTH, HEIGHT = 5, 80, 39  -- five rows end above the damage list
local LONG_WORD = string.rep('%S', 10)  -- would be broken at the usual size

local function draw(entry, place)
  local path = MENU .. '/' .. entry.text
  if not self:GetChildObject(path) then
    SceneObject.Copy(self:GetChildObject(MENU .. '/Entry'), self:GetChildRectTransform(MENU)).Name = entry.text
  end
  self:GetChildRectTransform(path).AnchoredPosition = Vector2(-WIDTH * (place % COLUMNS), -HEIGHT * (place // COLUMNS))
  Ui.show(self, path, true)
  Ui.text(self, path .. '/Text', Ui.say(entry.text))
  self:GetChildText(path .. '/Text').FontSize = Ui.say(entry.text):find(LONG_WORD) and 11 or 15
  Ui.click(self, path, function() entry.open() end)
  Ui.show(self, path .. '/Icon', entry.icon)
  if entry.icon then Ui.picture(self, path .. '/Icon', entry.icon) end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local function frame_head() Ui.frame(self, 'content/LT/Role/Icon', RolePropQueryMgr.HeadFrame) end
  listening.property('HeadFrame', frame_head)
  frame_head()
  for number, entry in ipairs(MainMenu.entries) do draw(entry, number - 1) end
end)
