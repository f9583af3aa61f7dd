-- Offers the account's servers, the recommended ones first.

local Ui = require 'Ui'

local RECOMMENDED = 3

function onshow()
  local servers = {}
  for _, recommended in ipairs({ true, false }) do
    for _, server in ipairs(GlobalData.DistrictsServerList.serverList) do
      if (server.server_flag == RECOMMENDED) == recommended then table.insert(servers, server) end
    end
  end
  Ui.rows(self, 'Window/Server', servers, function(path, server)
    Ui.text(self, path .. '/Text', server.server_name .. (server.server_flag == RECOMMENDED and ' *' or ''))
    Ui.click(self, path, function() Login.connect(server) end)
  end)
end
