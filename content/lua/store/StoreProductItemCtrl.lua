-- A product of the top-up: a tap begins its payment in the publisher's service.

local Ui = require 'Ui'

function onsetdata(record)
  local product, cell = record.AppendData, Ui.within(self.SceneObject)
  if not product then return end
  Ui.text(cell, 'Name', Ui.say('Store_GoldAmount', product.ItemList1:match('^%d+,(%d+)')))
  Ui.text(cell, 'Buy/Text', ShopDefine.GetProductSymbolPriceByProduct(product.ProductID))
  Ui.picture(cell, 'Picture', product.capital_bigpic)
  Ui.click(cell, 'Buy', function() StoreDataProvider.sendMessage_recharge(product.ID, product.ProductID) end)
end
