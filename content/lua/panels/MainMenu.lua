-- The entries of the main screen's menu. A feature brings its own:
--   require('MainMenu').add { order = 10, text = 'Menu_Bag', panel = 'BagPanel' }
-- In place of `panel` an entry may have a function `open`; `icon` is optional.

local Ui = require 'Ui'

local MainMenu = { entries = {} }

function MainMenu.add(entry)
  entry.open = entry.open or function() Ui.open(entry.panel) end
  table.insert(MainMenu.entries, entry)
  table.sort(MainMenu.entries, function(a, b) return a.order < b.order end)
end

return MainMenu
