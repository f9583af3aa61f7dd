-- The game's help: what its web service tells everybody, and its answer to a question.

local Ui = require 'Ui'

local TABS = { 1, 2 }

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local help = self:GetChildObject('Window/Web'):Get(HttpGetIma)
  listening.event('GameHelpFristDataEvent', function()
    local entries = {}
    for _, tab in ipairs(TABS) do
      for _, entry in ipairs(help:GetHelpItemType1DataList(tab)) do table.insert(entries, entry) end
    end
    Ui.rows(self, 'Window/Entry', entries, function(path, entry) Ui.text(self, path, entry.Count) end)
  end)
  listening.event('GameHelpDataEvent', function(answer) Ui.text(self, 'Window/Answer', answer.Key) end)
  Ui.click(self, 'Window/Ask', function()
    local question = self:GetChildObject('Window/Question'):Get(InputField).Content
    if question:find('%S') then help:GetGameHelpSeverData(question) end
  end)
  Ui.text(self, 'Window/Answer', '')
  help:GetGameHelpSeverData('')
end)
