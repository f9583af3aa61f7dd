-- Shows the tips of TipsFeature, the newest lowest.

local Ui = require 'Ui'

local WIDTH, LARGEST, SMALLEST = 700, 24, 15  -- two lines of the smallest fit

local function show_tip(path, tip) Ui.fit(self, path .. '/Text', tip.text, WIDTH, LARGEST, SMALLEST) end

local function draw()
  Tips.changed = false
  Ui.rows(self, 'Tip', Tips.shown, show_tip)
end

onshow = draw

function update()
  Tips.forget_ended()
  if Tips.changed then draw() end
end
