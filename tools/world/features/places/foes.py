"""Beaten foes are cleared away after a while, and those who live in a scene, also players without a client, come back to it."""
import copy

from feature import on
from features import clock
from features.places.fairground import bring_back
from features.units import NPC

LIES_SECONDS, AWAY_SECONDS = 5, 10
FOR_THE_WAR = "WorldWar"  # what a camp has beaten stays, to be sealed


def is_cleared_away(session, id):
    """Whoever has a client revives instead."""
    scene = session.world.scenes[session.world.scene_id]
    own = scene["objects"][id]["properties"]
    return (own.get("Type") == NPC or id in scene["inhabitants"]) and not own.get("Script", "").startswith(FOR_THE_WAR)


@on("killed")
def bury(session, id):
    if is_cleared_away(session, id):
        clock.after(LIES_SECONDS, clear_away, session.server, session.world.scene_id, id)


@on("entered")
def bury_the_dead(session):
    """Only who has seen them fall sees them lie: to others, as after a lost connection, they would seem to stand."""
    for id in list(session.world.objects):
        if is_cleared_away(session, id):
            clear_away(session.server, session.world.scene_id, id)


def clear_away(server, scene, id):
    """The role may have gone elsewhere by now."""
    there = server.world.scenes[scene]
    body = there["objects"].get(id, {"properties": {}})
    if not body["properties"].get("Dead"):
        return
    if session := server.seeing(body):
        session.send_to_all(session.world.remove_object(id))
    else:
        del there["objects"][id]
    if id in there["inhabitants"]:
        fresh = copy.deepcopy(there["inhabitants"][id])
        clock.after(AWAY_SECONDS, bring_back, server, scene, fresh)
