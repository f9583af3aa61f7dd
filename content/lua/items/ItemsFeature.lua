local Items, MainMenu, Ui = require 'Items', require 'MainMenu', require 'Ui'

MainMenu.add { order = 10, text = 'Bag_Title', panel = 'RolePackagePanel' }

-- The key of a text for the player, and its value: why the server refuses something, for one.
local function on_tip(args) Ui.tip(args:GetString(2), args:GetCount() > 3 and args:GetInt(3) or nil) end

return { messages = { [Items.REQUEST] = on_tip } }
