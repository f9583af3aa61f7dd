-- What the exchange, the auctions and the offers share: pages, with lines of what is offered.

local Items, Ui = require 'Items', require 'Ui'

local Trade = {}

local LIST, LINE_HEIGHT = 'Window/List/Viewport/Content', 80
local DAY = 86400

-- A line is { item, facts, note, buttons = { { text, action }, ... } }, with a `name` where it isn't the item's, and a
-- `piece` where it is one of the role's ViewItems.
function Trade.lines(panel, lines)
  Ui.show(panel, 'Window/None', #lines == 0)
  Ui.list(panel, LIST, 'Line', LINE_HEIGHT, lines, function(path, line)
    Ui.show(panel, path .. '/Item', line.item)
    Items.show(panel:GetChildObject(path .. '/Item'), line.item)
    Ui.click(panel, path .. '/Item', line.item and function() Items.inspect(line.piece or line.item) end)
    Ui.text(panel, path .. '/Name', line.name or Items.name(line.item))
    local left = line.item and 80 or 20
    panel:GetChildRectTransform(path .. '/Name').AnchoredPosition = Vector2(left, line.facts == '' and 0 or 19)
    panel:GetChildRectTransform(path .. '/Facts').AnchoredPosition = Vector2(left, -15)
    Ui.text(panel, path .. '/Facts', line.facts)
    Ui.text(panel, path .. '/Note', line.note)
    Ui.rows(panel, path .. '/Button', line.buttons, function(button, what)
      Ui.text(panel, button .. '/Text', what[1])
      Ui.click(panel, button, what[2])
    end)
  end)
end

-- Fills a panel with one of several pages. A page has a `name`, watch(listening, redraw), and draw(), which returns the lines and a
-- text below them.
function Trade.page(panel, listening, pages, number)
  local page, names = pages[number], {}
  for place, one in ipairs(pages) do names[place] = Ui.say(one.name) end
  Ui.choices(panel, 'Window/Choice', names, number, function(other) Trade.page(panel, listening, pages, other) end)
  local function draw()
    local lines, below = page.draw()
    Trade.lines(panel, lines)
    Ui.text(panel, 'Window/Standing', below or '')
  end
  listening.clear()
  page.watch(listening, draw)
  listening.every(1, 'Page', draw)
  draw()
end

function Trade.time(seconds)
  local clock = TimeSyncManager.Instance
  return seconds < DAY and clock:CovertLongTimeToHms(seconds) or Ui.say('Trade_Days', clock:ConvertSecondToDate(seconds, 0, 0, 0, 0))
end

function Trade.time_until(moment) return Trade.time(moment - TimeSyncManager.Instance:ServerNowSecond()) end

-- How often the role has bought these goods, as a record counts it.
function Trade.bought(record, id)
  for _, purchase in ipairs(StoreDataProvider.GetPurchaseDataList({}, record)) do
    if purchase.goodsId == id then return purchase.alreadBuyNum end
  end
  return 0
end

return Trade
