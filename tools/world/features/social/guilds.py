"""The guilds. The role is a deputy of the first: it orders buildings and answers whoever applies.

Donations and tasks earn contribution, which pays for training.
Who may build and answer applicants the client knows, so the server doesn't ask."""
import itertools
import math

import records
from feature import answer, command, on
from features import clock, items, quests, store
from features.social import chat
from features.social.chat import MIKA, OTHERS, REN, TARO
from tables import find, table
from world import FIRST_SCENE, is_taken

GUILD_REQUEST, INFO, CHECK_IN, TAKE_RED_PACKET = 70, 10, 57, 62
GUILD, SUMMARY, RED_POINT, HOSTILE = 34, 11, 69, 75
FIGURES, DONATE, TRAIN, TAKE_TASK, APPLICANTS, ANSWER, BUILD, LOG, LEAVE, LIST, JOIN, FOUND, TAKE_WAGE = range(200, 213)
WELCOME = 218  # the numbers that are left out belong to guild_work.py, guild_land.py and guild_offices.py
LEADER, DEPUTY, ELDER, ELITE, MEMBER = range(1, 6)
HALL, HOUSES, YARD, MARKET, TREASURY = 1, 2, 3, 4, 6
BUILDINGS = "GuildBuild"
LAND, GUILD_SCENE = 101, 18
TO_NEWCOMER, BY_NEWCOMER = 1, 2  # types of guild_welcome
DAILY_GIFT = "500001,1,1"
LOG_LINES = 10
WORTH_OF_CHECK_IN = 10


class Guild:
    def __init__(self, id, name, leader, levels, flag=1, wealth=0, entry_level=0, activity=0, notice=""):
        self.id, self.name, self.leader, self.flag = id, name, leader, flag
        self.wealth, self.entry_level, self.activity, self.notice = wealth, entry_level, activity, notice
        self.levels, self.finished = dict(zip((HALL, HOUSES, YARD, TREASURY, MARKET), levels)), {}  # when a building reaches its next level
        self.applicants, self.log, self.packets = [], [], []
        self.done, self.paid = clock.Weekly(), clock.Weekly()  # what members did for it by event and rguid, and their wages for that
        self.stances = {}  # towards other guilds, by their ids

    @property
    def room(self):
        return int(building(HOUSES, self.levels[HOUSES]).get("MaxMember"))

    def position_of(self, one):
        return one.get("GuildPosition") or (LEADER if one is self.leader else MEMBER)

    def earn(self, amount):
        self.wealth = min(self.wealth + amount, int(building(TREASURY, self.levels[TREASURY]).get("MaxMoney")))

    def note(self, event, player=None, number=0, what=""):
        """A line of the log; `what` is a text's key."""
        if player:
            self.done[event, player["RGuid"]] += 1
        self.log.append([("int64", int(clock.now() * 1000)), event, player["Name"] if player else "", what, number])


def building(kind, level):
    return find("guild_build", Type=kind, Level=level)


guilds = {31: Guild(31, "Fox Lantern", MIKA, (3, 3, 1, 1, 1), 1, 5400, activity=60, notice="Check in every day. We hunt at dusk!"),
          32: Guild(32, "White Crane", REN, (2, 1, 1, 1, 1), 2, 3000, entry_level=30, activity=50)}
new_guilds = itertools.count(max(guilds) + 1)  # none has the id of one that is no more
guilds[31].applicants = [one for one in OTHERS if not one["GuildName"]][:2]
guilds[31].note("Joined", TARO)

PROPERTIES = {"GuildName": "string", "GuildPosition": "byte", "GuildGuid": "qword", "GuildCanCheckIn": "dword"}
RECORDS = {BUILDINGS: ["dword", "dword", "dword", "qword"]}  # kind, level, whether it is being raised, until when
ROLE = {"properties": {"GuildGuid": 31, "GuildName": "Fox Lantern", "GuildPosition": DEPUTY, "GuildCanCheckIn": 1},
        "records": {BUILDINGS: []}}
NO_GUILD = {"GuildGuid": 0, "GuildName": "", "GuildPosition": 0}
SCENES = {LAND: {"properties": {"SceneType": GUILD_SCENE, "Name": "Guild's Land", "Resource": "10610001"}, "arrival": [10, 0, 10]}}

# By the members' ids.
trained = {}  # the levels
left = {}  # when they left a guild
tasks_done = clock.Daily()


def guild_of(session):
    return guilds.get(session.role["properties"]["GuildGuid"])


def players_of(session, guild):
    """The sessions of its members."""
    return [one for one in chat.playing(session) if guild_of(one) is guild]


def members_of(session, guild):
    """What is known of them, whether they play or not."""
    return [one for one in OTHERS if one["GuildName"] == guild.name] + [
        one for one in chat.with_clients(session) if one["GuildGuid"] == guild.id]


def by_power(session):
    """The guilds and their power, the strongest first."""
    powers = [(guild, sum(map(chat.power_of, members_of(session, guild)))) for guild in guilds.values()]
    return sorted(powers, key=lambda one: one[1], reverse=True)


def member_request(what):
    """For a request of a guild's member: function(session, guild, *values)."""
    def register(function):
        def respond(session, *values):
            if guild := guild_of(session):
                function(session, guild, *values)
        answer(GUILD_REQUEST, what)(respond)
        return function
    return register


@answer(GUILD_REQUEST, INFO)
def summary(session, _guild=0):
    guild = guild_of(session)
    if not guild:
        return
    finish_buildings(session, guild)
    rank, power = next((rank, power) for rank, (one, power) in enumerate(by_power(session), 1) if one is guild)
    session.send_custom(GUILD, SUMMARY, guild.name, rank, guild.levels[HALL], len(members_of(session, guild)), guild.room,
                        guild.leader["Name"], guild.leader["Name"], guild.notice, ("int64", guild.wealth), ("int64", guild.id), 1200, guild.activity,
                        guild.entry_level, str(guild.flag), 0, 0, ("int64", power))


when_told = []  # function(session), for what else a member is to know


@on("ready")
def tell_all(session):
    if guild := guild_of(session):
        tell_buildings(session, guild)
    summary(session)
    for told in when_told:
        told(session)


@on("new day")
def allow_check_in(session, _is_new_week):
    session.change_role(GuildCanCheckIn=1)


@member_request(CHECK_IN)
def check_in(session, guild):
    if not session.role["properties"]["GuildCanCheckIn"]:
        return
    session.change_role(GuildCanCheckIn=0)
    items.give_all(session, DAILY_GIFT)
    session.inform("Guild_GiftTaken")
    guild.activity += WORTH_OF_CHECK_IN
    guild.note("CheckedIn", session.role["properties"])
    tell_members(session, guild)


@member_request(LOG)
def tell_log(session, guild):
    """The newest lines first."""
    session.send_custom(GUILD, LOG, *(value for line in reversed(guild.log[-LOG_LINES:]) for value in line))


# The members, and who wants to be one.

@member_request(FIGURES)
def tell_figures(session, guild):
    """The level that the role has trained to, and the members, the leader first."""
    earned = {world.role["properties"]["RGuid"]: store.owned(world, store.CONTRIBUTION)
              for world in session.server.worlds.values() if world.role}
    figures = [trained.get(session.rguid, 0)]
    for one in sorted(members_of(session, guild), key=lambda one: one is not guild.leader):
        figures += [("int64", one["RGuid"]), one["Name"], one["Level"], guild.position_of(one), earned.get(one["RGuid"], one["Level"] * 5)]
    session.send_custom(GUILD, FIGURES, *figures)


@member_request(APPLICANTS)
def tell_applicants(session, guild):
    session.send_custom(GUILD, APPLICANTS, *(value for one in guild.applicants
                                             for value in (("int64", one["RGuid"]), one["Name"], one["Level"])))


@member_request(ANSWER)
def answer_applicant(session, guild, rguid, accepted):
    applicant = next((one for one in guild.applicants if one["RGuid"] == rguid), None)
    if applicant:
        guild.applicants.remove(applicant)
        guild.note("Joined" if accepted else "Refused", applicant)
        if accepted:
            applicant["GuildName"] = guild.name
            session.send_custom(GUILD, WELCOME, TO_NEWCOMER, applicant["Name"])
    tell_applicants(session, guild)
    tell_members(session, guild)


@answer(GUILD_REQUEST, LIST)
def tell_guilds(session):
    session.send_custom(GUILD, LIST, *(value for one in guilds.values() for value in (
        ("int64", one.id), one.name, one.levels[HALL], len(members_of(session, one)), one.room, one.entry_level)))


def tell_members(session, guild):
    """Those who play see who has come or gone and what has become of the guild, and everybody which guilds there are."""
    for one in players_of(session, guild):
        summary(one)
        tell_figures(one, guild)
    for one in chat.playing(session):
        for told in when_told:
            told(one)
        if not guild_of(one):
            tell_guilds(one)


def change_guild(session, id, name, position):
    session.change_for_all(session.role["id"], GuildName=name, GuildPosition=position)
    session.change_for_all(session.role["id"], GuildGuid=id)  # last: the client goes by it


def enter(session, guild, position):
    role = session.role["properties"]
    change_guild(session, guild.id, guild.name, position)
    guild.note("Joined", role)
    tell_all(session)
    tell_members(session, guild)
    if guild.leader is not role:
        if host := next((one for one in players_of(session, guild) if one.role["properties"] is guild.leader), None):
            host.send_custom(GUILD, WELCOME, TO_NEWCOMER, role["Name"])  # who plays says it himself
        else:
            greeting = find("guild_welcome", Type=TO_NEWCOMER).get("Text")
            session.send(chat.line(chat.GUILD, guild.leader, chat.TEXT + greeting.format(role["Name"])))
        session.send_custom(GUILD, WELCOME, BY_NEWCOMER, role["Name"])


def may_enter(session):
    """Not in a guild, nor too soon after one."""
    wait = left.get(session.rguid, 0) + int(table("guild_setting")[1].get("JoinGuildCd")) - clock.now()
    if wait > 0:
        session.inform("Guild_TooSoon", math.ceil(wait))
    return wait <= 0 and not guild_of(session)


@answer(GUILD_REQUEST, JOIN)
def join(session, id):
    if id not in guilds:
        return session.inform("Guild_Gone")
    if may_enter(session):
        enter(session, guilds[id], MEMBER)


def is_free(session, name):
    """Whether no other guild has this name. If one has, the player is told."""
    others = [one.name for one in guilds.values() if one is not guild_of(session)]
    taken = next((other for other in others if is_taken(name, [other])), None)
    if taken:
        session.inform("Guild_NameTaken", taken)
    return not taken


@answer(GUILD_REQUEST, FOUND)
def found(session, name):
    cost = table("guild_setting")[1]
    if is_free(session, name) and may_enter(session) and store.charge(session, money=f"{cost.get('CostType')}:{cost.get('CostNum')}"):
        id = next(new_guilds)
        guilds[id] = Guild(id, name, session.role["properties"], (1, 1, 1, 1, 1))
        enter(session, guilds[id], LEADER)


@member_request(LEAVE)
def leave(session, guild, event="Left"):
    guild.note(event, session.role["properties"])
    left[session.rguid] = clock.now()
    dissolve(session)
    records.clear(session, BUILDINGS)
    change_guild(session, 0, "", 0)
    tell_all(session)
    tell_members(session, guild)
    if session.world.scene_id == LAND:
        session.change_scene(FIRST_SCENE)


@on("deleted")
def vanish(session):
    if guild := guild_of(session):
        dissolve(session)
        tell_members(session, guild)


def dissolve(session):
    """A guild that its leader leaves is no more."""
    guild = guild_of(session)
    if not guild or guild.leader is not session.role["properties"]:
        return
    players = players_of(session, guild)
    for one in members_of(session, guild):
        one.update(NO_GUILD)
    for one in players:
        if one is not session:
            leave(one, guild)
            one.inform("Guild_Dissolved", guild.name)
    del guilds[guild.id]


# The buildings.

def tell_buildings(session, guild):
    records.clear(session, BUILDINGS)
    for kind, level in guild.levels.items():
        records.append(session, BUILDINGS, [kind, level, int(kind in guild.finished), guild.finished.get(kind, 0)])


@member_request(BUILD)
def build(session, guild, kind):
    if kind in guild.finished:
        return
    following = building(kind, guild.levels[kind] + 1)
    guild.wealth -= int(following.get("NeedMoney"))
    guild.finished[kind] = int(clock.now()) + int(following.get("NeedTime"))
    guild.note("Ordered", session.role["properties"], guild.levels[kind] + 1, following.get("Name"))
    show_buildings(session, guild)


def show_buildings(session, guild):
    """To all members."""
    for one in players_of(session, guild):
        summary(one)
        tell_buildings(one, guild)


def finish_buildings(session, guild):
    due = [kind for kind, time in guild.finished.items() if time <= clock.now()]
    for kind in due:
        del guild.finished[kind]
        guild.levels[kind] += 1
        guild.note("Built", number=guild.levels[kind], what=building(kind, guild.levels[kind]).get("Name"))
    if due:
        show_buildings(session, guild)


# Contribution.

def less(session, goods):
    """What the market takes off the prices of the guild's shop, in percent."""
    guild = guild_of(session) if goods.currency == store.CONTRIBUTION else None
    return int(building(MARKET, guild.levels[MARKET]).get("Discount")) if guild else 0


store.discounts.append(less)


@member_request(DONATE)
def donate(session, guild, choice):
    row = table("guild_donate")[choice]
    if store.charge(session, money=f"{row.get('DonateCapitalType')}:{row.get('DonateCapitalValue')}"):
        currency, reward = map(int, row.get("RewardCapital").split(","))
        store.pay(session, currency, -reward)
        enrich(session, guild, "Donated", int(row.get("GuildCapital")))


def enrich(session, guild, event, amount):
    guild.earn(amount)
    guild.note(event, session.role["properties"], amount)
    summary(session)


def health_of(level):
    return int(table("guild_training_property")[level].get("PropValue")) if level else 0


@member_request(TRAIN)
def train(session, guild, kind):
    role = session.role["properties"]
    level = trained.get(role["RGuid"], 0) + 1
    training, saved = find("guild_training", Type=kind, Level=level), int(building(YARD, guild.levels[YARD]).get("Discount"))
    exp = role.get("PlayerExp", 0) - int(training.get("CostExp", 0))
    price = int(training.get("CostGuildMoney")) * (100 - saved) // 100
    if exp >= 0 and store.charge(session, money=f"{store.CONTRIBUTION}:{price}"):
        trained[role["RGuid"]] = level
        session.change_role(MaxHp=role["MaxHp"] + health_of(level) - health_of(level - 1), PlayerExp=exp)
    tell_figures(session, guild)


def quests_of(task):
    return [int(quest) for quest in task.get("TaskGroup").split(",")]


@member_request(TAKE_TASK)
def take_task(session, guild, task):
    quest = quests_of(table("guild_task")[task])[0]
    if tasks_done[session.rguid] >= int(table("guild_setting")[1].get("MissionMaxStep")):
        return session.inform("Guild_TasksDone")
    if records.has(session, quests.HELD, quest):
        return session.inform("Guild_TaskHeld")
    quests.take(session, quest)


def reward_task(session):
    finished, guild = records.rows(session, quests.FINISHED)[-1][0], guild_of(session)
    for task in table("guild_task").values():
        if guild and finished in quests_of(task):
            tasks_done[session.rguid] += 1
            store.pay(session, store.CONTRIBUTION, -int(task.get("bonus")))
            enrich(session, guild, "Helped", int(task.get("guildmoney")))


quests.when_finished.append(reward_task)


@command("hostile guilds")
def hostile_guilds(session, ids):
    """The role's guild is at war with these, and no others."""
    session.send_custom(GUILD, HOSTILE, ",".join(map(str, ids)))
