require('MainMenu').add { order = 10, text = 'Bag_Title', panel = 'RolePackagePanel' }
