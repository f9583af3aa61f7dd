-- The store's exchange: shops that each take a currency, and one for points. Its UI data, or the store's sub-tab, is the
-- shop to open with.

local Server, Trade, Ui = require 'Server', require 'Trade', require 'Ui'

local TAB, LIST = 5, 1
local FIRST_GOODS, VALUES_OF_GOODS = 7, 17  -- of the message with a shop's goods
local LEFT = { [0] = 'UI_Store_026', 'UI_Store_027' }  -- today, and this week

local chosen, goods

-- The exchange's buttons with their sub-buttons, as one list.
local function shops()
  local list = {}
  for type, kind in pairs(StoreMoneyData.GetShopBtnItem()) do
    local parts = kind.mShopBtnSubItemDic
    if #parts == 0 then table.insert(list, { name = Ui.say(kind.Decs1), id = kind.ShopId, type = type, lock = kind.LockId }) end
    for _, part in pairs(parts) do
      local name = Ui.say('Exchange_Shop', Ui.say(kind.Decs1), Ui.say(part.Decs2))
      table.insert(list, { name = name, id = part.ShopId, type = type, lock = kind.LockId })
    end
  end
  return list
end

local function draw()
  local lines = {}
  for _, one in ipairs(goods) do
    local left = one.limit - Trade.bought(StoreDataProvider.ShopLimitRec, one.id)
    local sold_out = one.limit > 0 and left <= 0
    local function buy() StoreDataProvider.sendMessage_buy(one.id, 1) end
    table.insert(lines, {
      item = one.item, facts = one.amount > 1 and 'x' .. one.amount or '',
      note = sold_out and Ui.say('Store_SoldOut') or one.limit > 0 and Ui.say(LEFT[one.limit_type], left, one.limit) or '',
      buttons = { not sold_out and { Ui.money(one.currency, one.price), function() Server.once('goods ' .. one.id, buy) end } or nil },
    })
  end
  Trade.lines(self, lines)
end

local function choose(id)
  local list, names, place = shops(), {}, 1
  for number, shop in ipairs(list) do
    names[number] = shop.name
    if shop.id == id then place = number end
  end
  local shop = list[place]
  if shop.lock > 0 and not UnLockData.GetFuncLockByID(shop.lock) then
    return Ui.tip('Refused_Level', UnLockData.GetUnLockItemDataByUnLockId(shop.lock).level)
  end
  chosen = shop.id
  Ui.choices(self, 'Window/Choice', names, place, function(number) choose(list[number].id) end)
  local kind = StoreMoneyData.GetShopBtnItem()[shop.type]
  local name = CapitalDataProvider.GetCapitalName
  Ui.text(self, 'Window/Standing', kind.LinkCapitalType == 0 and '' or
    Ui.say('Exchange_Link', name(kind.CapitalType), name(kind.LinkCapitalType)))
  GameTools.SendTabCapital(shop.type, self.ViewName)
  StoreDataProvider.sendMessage_GetDataList(TAB, chosen, 0)
end

local function on_goods(args)
  if args:GetInt(2) ~= LIST or args:GetInt(3) ~= TAB or args:GetInt(4) ~= chosen then return end
  goods = {}
  for at = FIRST_GOODS, args:GetCount() - 1, VALUES_OF_GOODS do
    local item, amount = args:GetString(at + 3):match('^(%d+),(%d+)')
    table.insert(goods, { id = args:GetInt64(at), item = tonumber(item), amount = tonumber(amount),
                          currency = args:GetInt(at + 4), price = args:GetInt64(at + 5) * args:GetInt(at + 7) // 100, limit = args:GetInt(at + 6),
                          limit_type = args:GetInt(at + 13) })
  end
  draw()
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  goods = {}
  listening.message(StoreDataProvider.SERVER_CUSTOMMSG_CHARG_SHOP, on_goods)
  listening.record(StoreDataProvider.ShopLimitRec, draw)
  choose(tonumber(tostring(IView.GetUIData('StorePanel')):match('^' .. TAB .. ',(%d+)') or self.ViewData))
end)
