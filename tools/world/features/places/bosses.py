"""The Fox King answers a hit with its stomp, of which it warns. Who has left its ring isn't hurt, and some skills break it off."""
from feature import on
from features import skills

FOX_KING, STOMP, WARNING_SECONDS, REST_SECONDS = 2004, 21000102, 1.5, 6
LAYER_BROKEN = 11  # what a stage does to a unit

broken = {}  # layers of each boss's warning; None while it stomps and rests


@on("hit")
def fight_back(session, boss, skill):
    own = session.world.objects[boss]["properties"]
    if own.get("ConfigID") != FOX_KING or own.get("Dead"):
        return
    if boss not in broken:
        broken[boss] = 0
        skills.cast(session, boss, STOMP)
        session.later(WARNING_SECONDS, stomp, boss)
        session.later(REST_SECONDS, lambda _: broken.pop(boss))
    elif broken[boss] is not None and (layers := int(skills.column(skill, "SkillAddLayer", 0))):
        broken[boss] += layers
        session.send_to_all(skills.stage(skills.HAS_EFFECT, skill, session.role["id"], ("object", boss),
                                         ("byte", LAYER_BROKEN), broken[boss]))
        if broken[boss] >= int(skills.column(STOMP, "SkillCancel")):
            broken[boss] = None
            skills.break_off(session, boss)


def stomp(session, boss):
    there = session.world.objects.get(boss)
    if there and not there["properties"].get("Dead") and broken[boss] is not None:
        skills.release(session, boss, STOMP, hurts=True)
        session.tell("stomp")
    broken[boss] = None
