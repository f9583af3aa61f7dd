-- The entries of the main screen's menu. A feature brings its own:
--   require('MainMenu').add { order = 10, text = 'Menu_Bag', panel = 'BagPanel' }
-- In place of `panel` an entry may have a function `open`; `icon` is optional. Without `order` it comes last. `lock` is the
-- row of Function_UnLock.xml with the level from which on it opens.

local Ui = require 'Ui'

local former = package.loaded.MainMenu  -- where a new version is pushed
local MainMenu = { entries = former and former.entries or {} }

function MainMenu.add(entry)
  if not entry.text or not (entry.panel or entry.open) then error('an entry of the menu needs a text and a panel', 2) end
  local open = entry.open or function() Ui.open(entry.panel) end
  entry.open = function()
    if not entry.lock or GameTools.GetLockState(entry.lock, true) then open() end
  end
  entry.order = entry.order or math.huge
  local entries = MainMenu.entries
  for place, same in ipairs(entries) do
    if same.text == entry.text then table.remove(entries, place) break end  -- of the feature's last version
  end
  local place = #entries + 1
  while place > 1 and entry.order < entries[place - 1].order do place = place - 1 end
  table.insert(entries, place, entry)
end

return MainMenu
