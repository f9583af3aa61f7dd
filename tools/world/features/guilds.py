"""The role's guild."""
from feature import answer, command, on

GUILD_REQUEST, INFO, CHECK_IN, TAKE_RED_PACKET = 70, 10, 57, 62
GUILD, SUMMARY, RED_POINT, HOSTILE = 34, 11, 69, 75

PROPERTIES = {"GuildName": "string", "GuildPosition": "byte", "GuildGuid": "qword", "GuildCanCheckIn": "dword"}
RECORDS = {"GuildBuild": ["dword", "dword", "dword", "qword"]}
ROLE = {"properties": {"GuildGuid": 31, "GuildName": "Fox Lantern", "GuildCanCheckIn": 1},
        "records": {"GuildBuild": [[1, 2, 0, 0]]}}

red_packets_taken = set()  # by the roles of these ids


@answer(GUILD_REQUEST, INFO)
def summary(session, _guild=0):
    activity = 70 - 10 * session.role["properties"]["GuildCanCheckIn"]
    session.send_custom(GUILD, SUMMARY, "Fox Lantern", 1, 3, 23, 50, "Mika", "Mika", "Check in every day. We hunt at dusk!",
                        ("int64", 5400), ("int64", 31), 1200, activity, 0, "1", 0, 0, ("int64", 96000))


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


@command("hostile guilds")
def hostile_guilds(session, ids):
    """The role's guild is at war with these, and no others."""
    session.send_custom(GUILD, HOSTILE, ",".join(map(str, ids)))
