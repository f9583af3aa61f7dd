"""The guild's land: what grows there, the party with its questions, and the thief who hides there."""
import itertools
import math

from feature import answer, on
from features import clock, items, main_screen, movement, store, units
from features.social import actions
from features.social.guild_offices import may
from features.social.guilds import GUILD, LAND, enrich, guild_of, member_request
from features.units import MONSTERS, npc
from tables import rows, table

PARTY, ANSWER_QUESTION, CHASE, CALL_BOSS = 215, 216, 217, 230
BOUNTY, START_CHASE = 571, 5
RULES, THEFT = table("guild_setting")[1], rows("guild_chase")[-1]
GROWS_BACK_AFTER = 60

units.NPCS.update({2701: {"Name": "Guild's Moonleaf", "Script": "NewyearCjNpc", "Resource": "20020302", "NpcType": 0}})


def what_grows():
    for group in rows("guild_gather"):
        for point in group:
            position, rotation = ([float(part) for part in point.get(name).split(",")] for name in ("Pos", "Rotate"))
            yield {**npc(int(group.get("NpcId")), position), "orient": math.radians(rotation[1]),
                   "holds": int(point.get("ItemId")), "returns after": GROWS_BACK_AFTER}


OBJECTS = {LAND: list(what_grows())}
PROPERTIES = {"ChaseTargetRGuid": "qword", "IsInChaseMode": "byte"}


# The party: questions, whose first answer is right, and a toast. All ids are of guild_fast_answer.

QUESTIONS = {"Guild_Question_Room": (2, 1, 3), "Guild_Question_Training": (5, 4, 6), "Guild_Question_Stomp": (9, 7, 8)}
SECONDS_OF_A_QUESTION = int(RULES.get("GuildPartyAllTime")) // len(QUESTIONS)
TOAST = 2  # a social action

party = {"left": [], "ends": 0, "right": 0, "exp": 0}  # the first question that is left is being asked
given = clock.Daily()  # by the roles' ids


@member_request(PARTY)
def give_party(session, guild):
    role = session.role["properties"]
    if session.world.scene_id != LAND:
        return
    if party["left"]:
        return ask(session)
    if given[role["RGuid"]] >= int(RULES.get("PartyInvateCount")):
        return session.inform("Guild_PartyOver")
    if not store.charge(session, money=f"{store.COPPER}:{RULES.get('PartyInviteCost')}"):
        return
    given[role["RGuid"]] += 1
    guild.note("Feasted", role["Name"])
    party.update(left=list(QUESTIONS), right=0, exp=0, ends=0)
    ask(session, int(RULES.get("GuildPartyQuestionStartTime")))


def ask(session, after=0):
    """The question that is open, or the next one, which the client shows after so many seconds."""
    if not party["ends"]:
        party["ends"] = int(clock.now()) + after + SECONDS_OF_A_QUESTION
    question = party["left"][0]
    session.send_custom(GUILD, PARTY, question, ("int64", party["ends"]), after, *sorted(QUESTIONS[question]))


@member_request(ANSWER_QUESTION)
def judge(session, _guild, choice):
    if not party["ends"]:
        return
    question, in_time = party["left"].pop(0), clock.now() <= party["ends"]
    party["ends"] = 0
    if in_time and choice == QUESTIONS[question][0]:
        reward(session)
    else:
        session.inform("Guild_Wrong" if in_time else "Guild_TooLate")
    if party["left"]:
        ask(session)
    else:
        session.inform("Guild_PartyEnds", party["right"], len(QUESTIONS))
        actions.play(session, TOAST)
        session.later(int(RULES.get("GuildPartyDrinkTime")), actions.play, 0)


def reward(session):
    coins, exp = int(RULES.get("PartyInviteCoin")), min(int(RULES.get("PartyInviteExp")), int(RULES.get("PartyInviteExpMax")) - party["exp"])
    party.update(right=party["right"] + 1, exp=party["exp"] + exp)
    store.pay(session, store.COPPER, -coins)
    session.change_role(PlayerExp=session.role["properties"].get("PlayerExp", 0) + exp)
    session.inform("Guild_Right", coins, exp)


# The chase. The thief runs about until the role comes near and challenges him; then he stands and can be fought.

THIEF = {"Name": "Kuro", "RGuid": 7301, "Hp": 60, "MaxHp": 60, "MoveSpeed": 3}
HIDING_PLACES = [[26, 0, 8], [30, 0, 30], [6, 0, 32]]
CHASE_SECONDS, STEP_SECONDS = 120, 4
NORMAL, HUNTS = 0, 10  # "ForceState"
ON_MAP = 5  # a kind of mark

thieves = {}  # the identity of the one who is chased, and until when


@member_request(CHASE)
def chase(session, _guild):
    if session.world.scene_id != LAND or thieves:
        return
    if not store.charge(session, money=THEFT.get("cost")):
        return
    thief = {"position": HIDING_PLACES[-1], "properties": {**units.A_PLAYER, **THIEF}}
    session.send_to_all(session.world.add_object(thief))
    thieves[tuple(thief["id"])] = int(clock.now()) + CHASE_SECONDS
    session.change_role(ChaseTargetRGuid=THIEF["RGuid"])
    follow_chase(session)


def follow_chase(session):
    for thief, ends in thieves.items():
        session.send_custom(GUILD, CHASE, THIEF["Name"], ("int64", ends))
        session.repeat(STEP_SECONDS, run, thief, itertools.cycle(HIDING_PLACES))
        session.later(ends - clock.now(), get_away, thief)


def run(session, thief, places):
    if thief in thieves and not session.role["properties"].get("IsInChaseMode"):
        place = next(places)
        movement.motion(session, thief, place, speed=THIEF["MoveSpeed"])
        main_screen.mark(session, THIEF["RGuid"], place, ON_MAP, THIEF["Name"])


@answer(BOUNTY, START_CHASE)
def challenge(session):
    for thief in thieves:
        session.send_to_all(session.world.change_object(thief, {"Force": MONSTERS}))
        session.change_role(IsInChaseMode=1, ForceState=HUNTS)


def end_chase(session, thief, outcome):
    del thieves[thief]
    session.change_role(ChaseTargetRGuid=0, IsInChaseMode=0, ForceState=NORMAL)
    session.send_custom(GUILD, CHASE, "", ("int64", 0))
    main_screen.unmark(session, ON_MAP, THIEF["RGuid"])
    session.inform(outcome, THIEF["Name"])


def get_away(session, thief):
    if thief in thieves:
        end_chase(session, thief, "Guild_ThiefGone")
        session.send_to_all(session.world.remove_object(thief))


@on("entered")
def give_up(session):
    """Whoever leaves gives up the party and the chase."""
    if session.world.scene_id == LAND:
        return
    party.update(left=[], ends=0)
    there = session.world.scenes[LAND]["objects"]
    for id in [id for id, one in there.items() if one["properties"].get("RGuid") == THIEF["RGuid"]]:
        del there[id]
    for thief in list(thieves):
        end_chase(session, thief, "Guild_ThiefGone")


@on("ready")
def go_on(session):
    """After a dropped connection."""
    if session.world.scene_id == LAND:
        follow_chase(session)
        if party["left"]:
            ask(session)


@on("killed")
def catch(session, id):
    if id in thieves:
        end_chase(session, id, "Guild_ThiefCaught")
        items.give_all(session, THEFT.get("award"))
    elif id in bosses:
        bosses.remove(id)
        enrich(session, guild_of(session), "Slew", BOUNTY_OF_BOSS)
        store.pay(session, store.CONTRIBUTION, -CONTRIBUTION_OF_BOSS)


# The Fox King comes once a day for whoever may call him.

FOX_KING, BOSS_PLACE = 2004, [20, 0, 18]
BOUNTY_OF_BOSS, CONTRIBUTION_OF_BOSS = 500, 20

bosses = set()  # identities
called_by = clock.Daily()  # by the guilds' ids


@member_request(CALL_BOSS)
def call_boss(session, guild):
    if session.world.scene_id != LAND or not may(session, "Boss"):
        return
    if called_by[guild.id]:
        return session.inform("Guild_BossCalled")
    called_by[guild.id] += 1
    boss = npc(FOX_KING, BOSS_PLACE, Hp=300, MaxHp=300)
    session.send_to_all(session.world.add_object(boss))
    bosses.add(tuple(boss["id"]))
