require('MainMenu').add { order = 61, text = 'Team_Title', panel = 'JoinGroupPanel' }
