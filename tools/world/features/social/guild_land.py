"""The guild's land: what grows there, the party with its questions, and the thief who hides there."""
import itertools
import math
from collections import Counter

from feature import answer, on
from features import character, clock, main_screen, movement, store, units
from features.social import actions
from features.social.guild_offices import may
from features.social.guilds import GUILD, LAND, enrich, guild_of, member_request, players_of
from features.units import MONSTERS, npc
from tables import rows, table

PARTY, ANSWER_QUESTION, CHASE, CALL_BOSS = 215, 216, 217, 230
BOUNTY, START_CHASE = 571, 5
RULES, THEFT = table("guild_setting")[1], rows("guild_chase")[-1]
GROWS_BACK_AFTER = 60

units.NPCS.update({2701: {"Name": "Guild's Moonleaf", "NpcType": 0}})


def what_grows():
    for group in rows("guild_gather"):
        for point in group:
            position, rotation = ([float(part) for part in point.get(name).split(",")] for name in ("Pos", "Rotate"))
            yield {**npc(int(group.get("NpcId")), position), "orient": math.radians(rotation[1]),
                   "holds": int(point.get("ItemId")), "returns after": GROWS_BACK_AFTER}


OBJECTS = {LAND: list(what_grows())}
PROPERTIES = {"ChaseTargetRGuid": "qword", "IsInChaseMode": "byte"}


def there(session, guild):
    """The sessions of the guild's members who are on its land."""
    return [one for one in players_of(session, guild) if one.sees_scene and one.world.scene_id == LAND]


def id_of(session):
    return session.rguid


# The party: questions, whose first answer is right, and a toast. All ids are of guild_fast_answer.

QUESTIONS = {"Guild_Question_Room": (2, 1, 3), "Guild_Question_Training": (5, 4, 6), "Guild_Question_Stomp": (9, 7, 8)}
SECONDS_OF_A_QUESTION = int(RULES.get("GuildPartyAllTime")) // len(QUESTIONS)
TOAST = 2  # a social action


class Party:
    """All members on the land are asked together, and the next question comes when they have answered or its time is up."""
    def __init__(self):
        self.left, self.ends, self.answered = list(QUESTIONS), 0, set()  # the first question that is left is being asked
        self.right, self.exp = Counter(), Counter()  # by the members' ids, as those who have answered


parties = {}  # by the guilds' ids
given = clock.Daily()  # by the roles' ids


@member_request(PARTY)
def give_party(session, guild):
    if session.world.scene_id != LAND:
        return
    if guild.id in parties:
        return session.inform("Guild_PartyOn")
    if given[id_of(session)] >= int(RULES.get("PartyInvateCount")):
        return session.inform("Guild_PartyOver")
    if not store.charge(session, money=f"{store.COPPER}:{RULES.get('PartyInviteCost')}"):
        return
    given[id_of(session)] += 1
    guild.note("Feasted", session.role["properties"])
    parties[guild.id] = Party()
    begin_question(session, guild, int(RULES.get("GuildPartyQuestionStartTime")))


def begin_question(session, guild, after=0):
    """The clients show it after so many seconds."""
    party = parties[guild.id]
    party.ends, party.answered = int(clock.now()) + after + SECONDS_OF_A_QUESTION, set()
    for member in there(session, guild):
        ask(member, party, after)


def ask(session, party, after=0):
    question = party.left[0]
    session.send_custom(GUILD, PARTY, question, ("int64", party.ends), after, *sorted(QUESTIONS[question]))


@member_request(ANSWER_QUESTION)
def judge(session, guild, choice):
    party = parties.get(guild.id)
    if not party or id_of(session) in party.answered:
        return
    party.answered.add(id_of(session))
    if choice == QUESTIONS[party.left[0]][0]:
        reward(session, party)
    else:
        session.inform("Guild_Wrong")
    go_on(session)


def reward(session, party):
    who, coins = id_of(session), int(RULES.get("PartyInviteCoin"))
    exp = min(int(RULES.get("PartyInviteExp")), int(RULES.get("PartyInviteExpMax")) - party.exp[who])
    party.right[who] += 1
    party.exp[who] += exp
    store.pay(session, store.COPPER, -coins)
    character.learn(session, exp)
    session.inform("Guild_Right", coins, exp)


@on("tick")
def go_on(session):
    guild = guild_of(session)
    party = guild and parties.get(guild.id)
    if not party:
        return
    members = there(session, guild)
    late = [one for one in members if id_of(one) not in party.answered]
    if clock.now() <= party.ends and (late or not members):
        return
    for one in late:
        one.inform("Guild_TooLate")
    del party.left[0]
    if party.left:
        begin_question(session, guild)
    else:
        end_party(members, parties.pop(guild.id))


def end_party(members, party):
    for member in members:
        right = party.right[id_of(member)]
        member.send_custom(GUILD, PARTY, "")
        member.inform("Guild_PartyEnds", right, len(QUESTIONS))
        if len(members) > 1:
            member.inform("Guild_PartyPlace", 1 + sum(party.right[id_of(one)] > right for one in members), len(members))
        if not movement.is_busy(member, member.role["id"]):
            actions.play(member, TOAST)
            member.later(int(RULES.get("GuildPartyDrinkTime")), actions.break_off, TOAST)


# The chase, in which all members on the land take part. The thief runs about until one of them comes near and challenges
# him; then he stands, and whoever challenges him can fight him.

THIEF = {"Name": "Kuro", "RGuid": 7301, "Hp": 60, "MaxHp": 60, "MoveSpeed": 3}
HIDING_PLACES = [[26, 0, 8], [30, 0, 30], [6, 0, 32]]
CHASE_SECONDS, STEP_SECONDS, SECONDS_OF_A_BODY = 120, 4, 2
NORMAL, HUNTS = 0, 10  # "ForceState"
ON_MAP = 5  # a kind of mark


class Chase:
    def __init__(self, guild):
        self.guild, self.ends, self.is_over = guild, int(clock.now()) + CHASE_SECONDS, False
        self.hiding_places, self.runs_on = itertools.cycle(HIDING_PLACES), 0  # when he does
        self.start = self.goal = HIDING_PLACES[-1]  # of his run

    def run(self):
        self.start, self.goal, self.runs_on = self.place(), next(self.hiding_places), clock.now() + STEP_SECONDS
        return self.goal

    def place(self):
        """Where his run has brought him by now."""
        way, run = math.dist(self.start, self.goal), THIEF["MoveSpeed"] * (clock.now() + STEP_SECONDS - self.runs_on)
        share = min(run / way, 1) if way else 1
        return [start + share * (goal - start) for start, goal in zip(self.start, self.goal)]


chases = {}  # by the thieves' identities


def chased_by(guild):
    return next((thief for thief, chase in chases.items() if chase.guild is guild), None)


@member_request(CHASE)
def begin_chase(session, guild):
    if session.world.scene_id != LAND or chased_by(guild) or not store.charge(session, money=THEFT.get("cost")):
        return
    thief = {"position": HIDING_PLACES[-1], "properties": {**units.A_PLAYER, **THIEF}}
    session.send_to_all(session.world.add_object(thief))
    chases[tuple(thief["id"])] = chase = Chase(guild)
    for member in there(session, guild):
        hunt(member, chase)
    follow_thieves(session)


def hunt(session, chase):
    session.change_role(ChaseTargetRGuid=THIEF["RGuid"])
    session.send_custom(GUILD, CHASE, THIEF["Name"], ("int64", chase.ends))
    show_on_map(session, session.world.objects[chased_by(chase.guild)]["position"])


def show_on_map(session, place):
    main_screen.mark(session, THIEF["RGuid"], place, ON_MAP, THIEF["Name"])


def stop_hunting(session):
    session.change_role(ChaseTargetRGuid=0, IsInChaseMode=0, ForceState=NORMAL)
    session.send_custom(GUILD, CHASE, "", ("int64", 0))
    main_screen.unmark(session, ON_MAP)  # the client takes single ones of this kind for lasting


@on("tick")
def follow_thieves(session):
    if session.world.scene_id != LAND:
        return
    for thief, chase in list(chases.items()):
        is_challenged = session.world.objects[thief]["properties"]["Force"] == MONSTERS
        if clock.now() > chase.ends:
            if not chase.is_over:
                end_chase(session, chase, "Guild_ThiefGone")
            del chases[thief]
            session.send_to_all(session.world.remove_object(thief))
        elif not is_challenged and not chase.is_over:
            if clock.now() >= chase.runs_on:
                run_on(session, chase)
            session.world.objects[thief]["position"] = chase.place()  # for whoever comes to the land now
            if chase.guild is guild_of(session):
                show_on_map(session, chase.place())


def run_on(session, chase):
    movement.motion(session, chased_by(chase.guild), chase.run(), speed=THIEF["MoveSpeed"])


@answer(BOUNTY, START_CHASE)
def challenge(session):
    thief = chased_by(guild_of(session))
    if thief and not chases[thief].is_over:  # another may just have felled him
        if session.world.objects[thief]["properties"]["Force"] != MONSTERS:
            movement.motion(session, thief, chases[thief].place(), movement.HALT, speed=0)
            session.change_for_all(thief, Force=MONSTERS)
        session.change_role(IsInChaseMode=1, ForceState=HUNTS)


def end_chase(session, chase, outcome, award=""):
    """He lies there a little longer."""
    chase.is_over, chase.ends = True, clock.now() + SECONDS_OF_A_BODY
    for member in there(session, chase.guild):
        stop_hunting(member)
        member.inform(outcome, THIEF["Name"])
        store.present(member, award)


@on("ready")
def join_in(session):
    """Whoever comes, or is back after a dropped connection."""
    guild, is_there = guild_of(session), session.world.scene_id == LAND
    chase = is_there and chases.get(chased_by(guild))
    if chase and not chase.is_over:
        hunt(session, chase)
        if session.world.objects[chased_by(guild)]["properties"]["Force"] != MONSTERS:
            run_on(session, chase)
    elif session.role["properties"].get("ChaseTargetRGuid") == THIEF["RGuid"]:
        stop_hunting(session)
    party = is_there and guild and parties.get(guild.id)
    if party and id_of(session) not in party.answered:
        ask(session, party)


@on("killed")
def catch(session, id):
    if id in chases:
        end_chase(session, chases[id], "Guild_ThiefCaught", THEFT.get("award"))
    elif id in bosses:
        bosses.remove(id)
        enrich(session, guild_of(session), "Slew", BOUNTY_OF_BOSS)
        for member in there(session, guild_of(session)):
            store.pay(member, store.CONTRIBUTION, -CONTRIBUTION_OF_BOSS)
            member.inform("Guild_BossBeaten", CONTRIBUTION_OF_BOSS)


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
