-- The frames of the role's portrait and of what it says. Each is bought once.

local Items, Ui = require 'Items', require 'Ui'

local WEAR_FRAME = 15
local BOUGHT = 'frame_rec'
local WORN_AS = { 'HeadFrame', 'ChatFrame' } -- by "BigType"

local function draw()
  local role = Ui.role()
  Ui.rows(self, 'Window/Frame', FrameData.GetFrameItemDataList(), function(path, frame)
    local worn = role:QueryPropInt64(WORN_AS[frame.BigType]) == frame.UnicID
    Ui.picture(self, path .. '/Icon', frame.Chart)
    local glows = frame.Movinggraph ~= '' and ', ' .. Ui.say('Frame_Glows') or ''
    Ui.text(self, path .. '/Name', Ui.say('Frame_' .. WORN_AS[frame.BigType]) .. glows)
    Ui.text(self, path .. '/Note', Ui.record_row(BOUGHT, frame.UnicID) and Ui.say('Frame_Bought') or
      Items.price(frame.ItemId > 0 and frame.ItemId .. ':1' or '', frame.CapitalId .. ':' .. frame.Capitalnum))
    Ui.text(self, path .. '/Do/Text', Ui.say(worn and 'Item_TakeOff' or 'Item_Wear'))
    Ui.click(self, path .. '/Do', function() Items.send(WEAR_FRAME, frame.UnicID) end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.record(BOUGHT, draw)
  for _, property in ipairs(WORN_AS) do listening.property(property, draw) end
  draw()
end)
