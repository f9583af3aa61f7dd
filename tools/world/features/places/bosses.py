"""A boss with ANSWERS goes on with its skills in turn while the one who has hit it is near, and marks the ground before. Who has left
that isn't hurt, and some skills break it off."""
import math

from feature import on
from features import clock, skills

WARNING_SECONDS, REST_SECONDS = 1.5, 6
STOMP, THREE_FIRES, FLAME, EMBERS = range(21000102, 21000106)
ANSWERS = {2004: [STOMP, THREE_FIRES, FLAME, EMBERS]}  # by the NPC's ConfigID
BLOW = 165  # its power: who takes all of them falls within a minute
FLAME_LENGTH = 9  # as its shape has it
SIGHT = 12
LAYER_BROKEN = 11  # what a stage does to a unit

broken = {}  # layers of each boss's warning; None while it strikes and rests


def aim(boss, skill, foe):
    """Turns the boss to its foe, and says what the skill goes for."""
    x, y, z = boss["position"]
    way = skills.face(boss, foe)
    return {FLAME: {"point": [x + math.sin(way) * FLAME_LENGTH, y, z + math.cos(way) * FLAME_LENGTH]},
            EMBERS: {"target": foe["id"]}}.get(skill, {})  # they follow it, and burst where it is by then


@on("hit")
def fight_back(session, boss, skill):
    there = session.world.objects[boss]
    own = there["properties"]
    if own.get("ConfigID") not in ANSWERS or own.get("Dead"):
        return
    if boss not in broken:
        warn(session, there)
    elif broken[boss] is not None and (layers := int(skills.column(skill, "SkillAddLayer", 0))):
        broken[boss] += layers
        session.send_to_all(skills.stage(skills.HAS_EFFECT, skill, session.role["id"], ("object", boss),
                                         ("byte", LAYER_BROKEN), broken[boss]))
        if broken[boss] >= int(skills.column(STOMP, "SkillCancel")):
            broken[boss] = None
            skills.break_off(session, boss)


def warn(session, there):
    boss = tuple(there["id"])
    broken[boss] = 0
    given, answers = there.get("answers", 0), ANSWERS[there["properties"]["ConfigID"]]
    there["answers"], answer = given + 1, answers[given % len(answers)]
    aimed = aim(there, answer, session.role)
    skills.cast(session, boss, answer, **aimed)
    clock.after(WARNING_SECONDS, strike, session.server, there, answer, aimed)
    clock.after(REST_SECONDS, go_on, session.server, there)


def strike(server, there, skill, aimed):
    """Whoever is there by now."""
    boss, session = tuple(there["id"]), server.seeing(there)
    is_there = session and tuple(aimed.get("target", boss)) in session.world.objects
    if is_there and not there["properties"].get("Dead") and broken[boss] is not None:
        skills.release(session, boss, skill, **aimed, hurts=True, power=BLOW)
        session.tell("boss struck")
    broken[boss] = None


def go_on(server, there):
    del broken[tuple(there["id"])]
    if session := skills.foe_near(server, there, SIGHT):
        warn(session, there)
