"""The role's guild. Donations and tasks earn contribution, which pays for training."""
import records
from feature import answer, command, on
from features import quests, store
from features.chat import OTHERS
from tables import table

GUILD_REQUEST, INFO, CHECK_IN, TAKE_RED_PACKET = 70, 10, 57, 62
GUILD, SUMMARY, RED_POINT, HOSTILE = 34, 11, 69, 75
FIGURES, DONATE, TRAIN, TAKE_TASK = 200, 201, 202, 203
LEADER, MEMBER = 1, 3

PROPERTIES = {"GuildName": "string", "GuildPosition": "byte", "GuildGuid": "qword", "GuildCanCheckIn": "dword"}
RECORDS = {"GuildBuild": ["dword", "dword", "dword", "qword"]}
ROLE = {"properties": {"GuildGuid": 31, "GuildName": "Fox Lantern", "GuildCanCheckIn": 1},
        "records": {"GuildBuild": [[1, 2, 0, 0]]}}

red_packets_taken = set()  # by the roles of these ids
wealth = 5400
trained = {}  # the levels, by the members' ids


@answer(GUILD_REQUEST, INFO)
def summary(session, _guild=0):
    activity = 70 - 10 * session.role["properties"]["GuildCanCheckIn"]
    session.send_custom(GUILD, SUMMARY, "Fox Lantern", 1, 3, 23, 50, "Mika", "Mika", "Check in every day. We hunt at dusk!",
                        ("int64", wealth), ("int64", 31), 1200, activity, 0, "1", 0, 0, ("int64", 96000))


@on("ready")
def tell_all(session):
    summary(session)
    session.send_custom(GUILD, RED_POINT, ("int64", int(session.role["properties"]["RGuid"] not in red_packets_taken)))


@answer(GUILD_REQUEST, CHECK_IN)
def check_in(session):
    session.change_role(GuildCanCheckIn=0)
    summary(session)


@answer(GUILD_REQUEST, TAKE_RED_PACKET)
def take_red_packet(session):
    red_packets_taken.add(session.role["properties"]["RGuid"])
    tell_all(session)


@answer(GUILD_REQUEST, FIGURES)
def tell_figures(session):
    """The level that the role has trained to, and who is online."""
    role = session.role["properties"]
    members = [one for one in OTHERS if one["GuildName"] == role["GuildName"]]
    figures = [trained.get(role["RGuid"], 0)]
    for one in [*members, role]:
        contribution = store.owned(session, store.CONTRIBUTION) if one is role else one["Level"] * 5
        figures += [("int64", one["RGuid"]), one["Name"], one["Level"], LEADER if one is OTHERS[0] else MEMBER, contribution]
    session.send_custom(GUILD, FIGURES, *figures)


@answer(GUILD_REQUEST, DONATE)
def donate(session, choice):
    global wealth
    row = table("guild_donate")[choice]
    if store.pay(session, int(row.get("DonateCapitalType")), int(row.get("DonateCapitalValue"))):
        currency, reward = map(int, row.get("RewardCapital").split(","))
        store.pay(session, currency, -reward)
        wealth += int(row.get("GuildCapital"))
        summary(session)


def health_of(level):
    return int(table("guild_training_property")[level].get("PropValue")) if level else 0


@answer(GUILD_REQUEST, TRAIN)
def train(session, kind):
    role = session.role["properties"]
    level = trained.get(role["RGuid"], 0) + 1
    row = next((one for one in table("guild_training").values() if one.get("Type") == str(kind) and one.get("Level") == str(level)), None)
    if row is not None and store.pay(session, store.CONTRIBUTION, int(row.get("CostGuildMoney"))):
        trained[role["RGuid"]] = level
        session.change_role(MaxHp=role["MaxHp"] + health_of(level) - health_of(level - 1))
    tell_figures(session)


def quests_of(task):
    return [int(quest) for quest in task.get("TaskGroup").split(",")]


@answer(GUILD_REQUEST, TAKE_TASK)
def take_task(session, task):
    quest = quests_of(table("guild_task")[task])[0]
    if records.row_of(session, quests.HELD, quest) is None:
        quests.take(session, quest)


def reward_task(session):
    global wealth
    finished = records.rows(session, quests.FINISHED)[-1][0]
    for task in table("guild_task").values():
        if finished in quests_of(task):
            store.pay(session, store.CONTRIBUTION, -int(task.get("bonus")))
            wealth += int(task.get("guildmoney"))
            summary(session)


quests.when_finished.append(reward_task)


@command("hostile guilds")
def hostile_guilds(session, ids):
    """The role's guild is at war with these, and no others."""
    session.send_custom(GUILD, HOSTILE, ",".join(map(str, ids)))
