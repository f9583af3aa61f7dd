-- The client runs this right after main, as soon as the scripts of the bundle can be required.
load_features()
