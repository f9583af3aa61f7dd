require('MainMenu').add { order = 13, text = 'Duel_Title', panel = 'PKModePanel' }
