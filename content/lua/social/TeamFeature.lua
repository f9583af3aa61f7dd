require('MainMenu').add { order = 61, text = 'Team_Title', panel = 'JoinGroupPanel' }

-- Else it would set out after the leader whom the last one has followed.
require('Ui').between_roles(function() DataProviderManager.Instance:Reset() end)
