-- The store, the opening fund and the draw in the menu, and what the store's class leaves to the scripts.

local Items, MainMenu, Server, Ui, Ways = require 'Items', require 'MainMenu', require 'Server', require 'Ui', require 'Ways'

local TOP_UP_TAB, EXCHANGE_TAB = 4, '5'
local MENU_DOCUMENT = 2  -- of the message S_C_STOREPAYTYPE_MESSAGE
local events = ClientEventManager.Instance

MainMenu.add { order = 50, text = 'Func_Store', panel = 'StorePanel', lock = 3 }
MainMenu.add { order = 51, text = 'Menu_Fund', panel = 'FoundationPanel' }
MainMenu.add { order = 52, text = 'Menu_Draw', panel = 'DrawCardDIYPanel' }

-- The store's UI data is where it is to open: "tab[,sub-tab[,item]]". The exchange looks up its sub-tab itself.
events:AddEventListener('StoreParmToLuaEvent', function()
  local target = tostring(IView.GetUIData('StorePanel'))
  StoreDataProvider.ViewDataStr = target:match('^' .. EXCHANGE_TAB) or target
end)

events:AddEventListener('OpenStorePanel', function() Ways.lead('StorePanel', TOP_UP_TAB) end)

events:AddEventListener('GoToAuctionPanel', function()
  Ui.close('AuctionpmPanel')
  local panels = GUIManager.Instance
  if panels:HasView('AuctionPanel') then return panels:ShowView('AuctionPanel') end  -- the store's other tabs hide it
  Ui.open('AuctionPanel')
end)

-- An auction opens over the store, where the exchange may still be.
events:AddEventListener('SendStoreInfoEvent', function() GUIManager.Instance:HideView('ShopPanel') end)

events:AddEventListener('ToLuaIsCanBuyEvent', function(purchase)
  if StoreDataProvider.GetCoinByType(purchase.capitalType) < purchase.NeedMoneyNum then return Ui.tip('UI_Money_004') end
  Server.once('goods ' .. GUIManager.Instance:GetView('StorePanel').mitemData.goodsId, purchase.mClickCallBack)
end)

-- The server has changed what is sold: an open shop asks for its goods again, unless it waits for the end of a sale.
local function on_change()
  StoreDataProvider.GetStoreBtnInfo()
  local store = GUIManager.Instance:GetView('StorePanel')
  local shown = store and not store.startUpdate and store.currentSubType
  if not shown then return end
  store:IsShowStore_bottom()  -- no sort is chosen any more
  StoreDataProvider.sendMessage_GetDataList(shown.type, shown.index, 0)
end

return {
  messages = {
    [StoreDataProvider.S_C_STORECONFIGCHANGE_MESSAGE] = on_change,
    [StoreDataProvider.S_C_GETITEMTIPMESSAGE] = function(args) Ui.tip('Store_Obtained', (Items.list(args:GetString(2)))) end,
    [StoreDataProvider.S_C_STOREPAYTYPE_MESSAGE] = function(args)
      if args:GetInt(2) == MENU_DOCUMENT then StoreMoneyData.AddStorePayTypeData(args:GetString(3)) end
    end,
  },
}
