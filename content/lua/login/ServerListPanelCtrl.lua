-- Offers the account's servers, the recommended ones first.

local ROWS, RECOMMENDED = 8, 3

function onshow()
  local servers = {}
  for _, recommended in ipairs({ true, false }) do
    for _, server in ipairs(GlobalData.DistrictsServerList.serverList) do
      if (server.server_flag == RECOMMENDED) == recommended then table.insert(servers, server) end
    end
  end
  for row = 1, ROWS do
    local server, path = servers[row], 'Window/Server' .. row
    self:GetChildObject(path):SetActive(server ~= nil)
    if server then
      self:GetChildText(path .. '/Text').Content = server.server_name .. (server.server_flag == RECOMMENDED and ' *' or '')
      Login.on_click(self, path, function() Login.connect(server) end)
    end
  end
end
