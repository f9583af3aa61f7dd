-- For a panel that shows one thing after another. They come as UI data, and each waits until those before it are over.
-- Escape ends only the shown one, whatever else closes the panel ends them all. Its script:
--
--   local series = require('Series').of(self)
--   function series.show(thing)
--     series.click('Window/Ok', function() ... series.go_on() end)
--   end
--   onshow, update, ondestroy = series.onshow, series.update, series.ondestroy

local Ui = require 'Ui'

local PAUSE = 0.5  -- seconds before the next one takes an answer: a second tap or key was meant for the one before
local now = GameTools.GetRealTimeSceneStartup

local by_escape = false
local close_panels = Patch.Original(GUIManager, 'DestroyEscCloseView')
Patch.Set(GUIManager, 'DestroyEscCloseView', function(panels)
  by_escape = true
  local has_closed_any = close_panels(panels)
  by_escape = false
  return has_closed_any
end)

local waiting = {}  -- by panel, the shown thing first: what Escape leaves is shown by the panel's next copy

-- A shown panel takes up at once what it is opened with again: the next may come in the same frame.
local open_panel = Patch.Original(GUIManager, 'CreateView(string, bool)')
Patch.Set(GUIManager, 'CreateView(string, bool)', function(panels, name, flag)
  open_panel(panels, name, flag)
  local panel = waiting[name] and panels:GetView(name)
  if panel then panel:OnUpdate() end
end)

local Series = {}

function Series.of(panel)
  local name = panel.ViewName
  local things = waiting[name] or { answered_from = 0 }
  waiting[name] = things

  -- The panel's script replaces show, and the others where it needs them.
  local series = {}
  function series.is_same(a, b) return a == b end  -- what comes again while it waits counts once
  function series.pass_over(_) end                 -- one that ends without an answer

  function series.click(path, action)
    -- Not by Ui.click, which waits for the server's answer to the one before.
    UGUIEventListener.Get(panel:GetChildObject(path)).onClick = function()
      if now() >= things.answered_from then action() end
    end
  end

  local function show_next()
    if not things[1] then return Ui.close(name) end
    things.answered_from = now() + PAUSE
    series.show(things[1])
  end

  function series.go_on()
    table.remove(things, 1)
    show_next()
  end

  -- Ends all others.
  function series.keep(stays)
    local shown, kept, others = things[1], {}, {}
    for _, thing in ipairs(things) do table.insert(stays(thing) and kept or others, thing) end
    for place = 1, #things do things[place] = kept[place] end
    if things[1] ~= shown then show_next() end
    for _, thing in ipairs(others) do series.pass_over(thing) end
  end

  function series.update()
    local newest = panel.ViewData
    if newest == nil then return end
    IView.ClearUIData(name)
    for _, thing in ipairs(things) do
      if series.is_same(thing, newest) then return end
    end
    table.insert(things, newest)
  end

  function series.onshow()
    series.update()
    if things[1] then series.show(things[1]) else Ui.close(name) end
  end

  function series.ondestroy()
    if not by_escape then
      waiting[name] = nil
      for _, thing in ipairs(things) do series.pass_over(thing) end
      return
    end
    local ended = now() >= things.answered_from and table.remove(things, 1)
    if things[1] then
      things.answered_from = now() + PAUSE
      Ui.open(name)
    end
    if ended then series.pass_over(ended) end
  end

  return series
end

return Series
