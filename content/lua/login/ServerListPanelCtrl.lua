-- Offers the account's servers, the recommended ones first.

local Ui = require 'Ui'

local RECOMMENDED, ON_A_PAGE = 3, 8

-- The page that begins behind so many servers; the last one leads back to the first.
local function show_page(servers, behind)
  Ui.rows(self, 'Window/Server', { table.unpack(servers, behind + 1, behind + ON_A_PAGE) }, function(path, server)
    Ui.text(self, path .. '/Text', server.server_name .. (server.server_flag == RECOMMENDED and ' *' or ''))
    Ui.click(self, path, function() Login.connect(server) end)
  end)
  local next = behind + ON_A_PAGE
  Ui.show(self, 'Window/More', #servers > ON_A_PAGE)
  Ui.click(self, 'Window/More', function() show_page(servers, next < #servers and next or 0) end)
end

function onshow()
  local servers = {}
  for _, recommended in ipairs({ true, false }) do
    for _, server in ipairs(GlobalData.DistrictsServerList.serverList) do
      if (server.server_flag == RECOMMENDED) == recommended then table.insert(servers, server) end
    end
  end
  show_page(servers, 0)
end
