"""The scenes of the open world, and the way from one to another."""
from feature import command

PROPERTIES = {"ID": "dword", "SceneType": "dword", "Name": "string", "Resource": "string"}

SCENES = {
    1001: {"properties": {"SceneType": 1, "Name": "Training Ground", "Resource": "10610001"}, "arrival": [10, 0, 10]},
    1002: {"properties": {"SceneType": 1, "Name": "Fox Forest", "Resource": "10610002"}, "arrival": [0, 0, 0]},
    2001: {"properties": {"SceneType": 5, "Name": "Arena", "Resource": "10620001"}, "arrival": [0, 0, -10]},
}


@command("scene")
def change_scene(session, id, position=None, properties=None):
    """Takes the role to a scene, whose properties may be changed first."""
    session.world.scenes[id]["properties"].update(properties or {})
    session.change_scene(id, position)
