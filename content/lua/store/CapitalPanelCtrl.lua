-- Shows how much the role has of the currencies that the uppermost panel deals in, as uicapital.xml has them. A panel
-- that changes its tab says so with GameTools.SendTabCapital.

local Ui = require 'Ui'

local listening = Ui.subscriptions()
local panel, tab

local function draw()
  local currencies = {}
  local listed = panel and UICapitalData.GetUICapitalType(UICapitalData.GetCapitalID(panel, tab))
  for currency in (listed or ''):gmatch('%d+') do table.insert(currencies, 1, tonumber(currency)) end  -- from the right
  Ui.rows(self, 'Bar/Currency', currencies, function(path, currency)
    self:GetChildObject(path .. '/Coin'):Get(UGUISpriteName).SpriteName = StoreDataProvider.GetCapitalSpriteNameByCostType(currency)
    Ui.text(self, path .. '/Coin/num', CapitalDataProvider.GetMoneyValueByType(currency))
  end)
end

local function uppermost()
  local showing = GUIManager.Instance.mShowingView
  for place = #showing, 1, -1 do
    local view = showing[place]
    local row = view and view.InShow and UICapitalData.GetUICapital(view.ViewName)
    if row and row.open then return view.ViewName end
  end
end

function onshow()
  listening.clear()
  listening.record('capital_rec', draw)
  listening.event('ChangeUICapitalByTabs', function(change)
    if change.panel_name == panel then tab = change.tab_id; draw() end
  end)
end

function update()
  if Time.Frame() % 5 ~= 0 then return end
  local now = uppermost()
  if now == panel then return end
  panel, tab = now, now and UICapitalData.GetDefaultTab(now)
  draw()
end

onhide, ondestroy = listening.clear, listening.clear
