"""Foes bite whoever hits them, until he is gone or they have fallen. Some bosses have answers of their own instead."""
from feature import on
from features import clock, skills, units
from features.places import bosses

BITE, POWER = 21000101, 30
REACTION_SECONDS, REST_SECONDS, REACH = 0.8, 3, 3

biting = set()


@on("hit")
def turn_on(session, foe, _skill):
    one = session.world.objects[foe]
    own = one["properties"]
    if foe not in biting and skills.is_beast(one) and own.get("Force") == units.MONSTERS and own["ConfigID"] not in bosses.ANSWERS:
        biting.add(foe)
        clock.after(REACTION_SECONDS, bite, session.server, one)


def bite(server, one):
    id = tuple(one["id"])
    if session := skills.foe_near(server, one, REACH):
        skills.turn_to_striker(session, id, session.role["id"])
        skills.release(session, id, BITE, target=session.role["id"])
        skills.wound(session, session.role["id"], id, BITE, POWER)
        clock.after(REST_SECONDS, bite, server, one)
    else:
        biting.discard(id)
