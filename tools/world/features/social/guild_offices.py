"""Who may do what in a guild, as guild_position.xml has it: offices, dismissals, and what the guild shows of itself."""
from features.social.chat import OTHERS
from features.social.guilds import DEPUTY, ELDER, ELITE, HOUSES, building, guilds, member_request, summary, tell_figures
from tables import rows

APPOINT, DISMISS, ANNOUNCE, RENAME, CHANGE_FLAG = range(222, 227)
SEATS = {DEPUTY: "DeputyLeader", ELDER: "Elder", ELITE: "EliteMember"}  # columns of the houses


def may(session, right, of=None):
    """Whether the role has a right, also over whoever has the position `of`. If not, it is told."""
    own = session.role["properties"]["GuildPosition"]
    [position] = [row for row in rows("guild_position") if row.get("Position") == str(own)]
    allowed = position.get(right) == "1" and (of is None or of > own)
    if not allowed:
        session.inform("Guild_NoRight")
    return allowed


def member_of(guild, rguid):
    return next(one for one in OTHERS if one["RGuid"] == rguid and one["GuildName"] == guild.name)


@member_request(APPOINT)
def appoint(session, guild, rguid, position):
    member = member_of(guild, rguid)
    before = guild.position_of(member)
    if not may(session, "Promotion" if position < before else "Demotion", of=min(position, before)):
        return
    if seats := SEATS.get(position):
        taken = [one for one in OTHERS if one["GuildName"] == guild.name and guild.position_of(one) == position]
        if len(taken) >= int(building(HOUSES, guild.levels[HOUSES]).get(seats)):
            return session.inform("Guild_NoSeat")
    guild.positions[rguid] = position
    guild.note("Appointed", member["Name"], what=f"Guild_Position_{position}")
    tell_figures(session, guild)


@member_request(DISMISS)
def dismiss(session, guild, rguid):
    member = member_of(guild, rguid)
    if may(session, "Fire", of=guild.position_of(member)):
        member["GuildName"] = ""
        guild.members -= 1
        guild.note("Dismissed", member["Name"])
        tell_figures(session, guild)
        summary(session)


@member_request(ANNOUNCE)
def announce(session, guild, text):
    if may(session, "Announcement"):
        guild.notice = text
        summary(session)


@member_request(RENAME)
def rename(session, guild, name):
    if not may(session, "ReName"):
        return
    if name in (one.name for one in guilds.values()):
        return session.inform("Guild_NameTaken", name)
    for one in OTHERS:
        if one["GuildName"] == guild.name:
            one["GuildName"] = name
    guild.name = name
    session.change_role(GuildName=name)
    summary(session)


@member_request(CHANGE_FLAG)
def change_flag(session, guild, flag):
    if may(session, "ReName"):
        guild.flag = flag
        summary(session)
