"""Who may do what in a guild, as guild_position.xml has it: offices, dismissals, and what the guild shows of itself."""
from features.social.chat import REN
from features.social.guilds import (DEPUTY, ELDER, ELITE, GUILD, HOSTILE, HOUSES, LAND, MEMBER, NO_GUILD, building, enter, guild_of,
                                    guilds, is_free, leave, member_request, members_of, players_of, tell_members, when_told)
from features.units import A_PLAYER
from tables import find

APPOINT, DISMISS, ANNOUNCE, RENAME, CHANGE_FLAG, TAKE_STANCE, STANCES, MERGE = range(222, 230)
TO_KILL = 84
PEACE, WAR, HUNT = range(3)  # stances
SEATS = {DEPUTY: "DeputyLeader", ELDER: "Elder", ELITE: "EliteMember"}  # columns of the houses

# A member of the second guild, who looks round on the land of the first.
OBJECTS = {LAND: [{"position": [18, 0, 6], "properties": {**A_PLAYER, **REN, "GuildGuid": 32}}]}


def may(session, right, of=None):
    """Whether the role has a right, also over whoever has the position `of`. If not, it is told."""
    own = session.role["properties"]["GuildPosition"]
    allowed = find("guild_position", Position=own).get(right) == "1" and (of is None or of > own)
    if not allowed:
        session.inform("Guild_NoRight")
    return allowed


def find_member(session, guild, rguid):
    """What is known of him, and his session if he plays. Of who has left meanwhile nothing, which the role is told."""
    member = next((one for one in members_of(session, guild) if one["RGuid"] == rguid), None)
    if not member:
        session.inform("Guild_MemberGone")
    return member, next((one for one in players_of(session, guild) if one.rguid == rguid), None)


@member_request(APPOINT)
def appoint(session, guild, rguid, position):
    member, player = find_member(session, guild, rguid)
    if not member:
        return
    before = guild.position_of(member)
    if not may(session, "Promotion" if position < before else "Demotion", of=min(position, before)):
        return
    if seats := SEATS.get(position):
        taken = [one for one in members_of(session, guild) if guild.position_of(one) == position]
        if len(taken) >= int(building(HOUSES, guild.levels[HOUSES]).get(seats)):
            return session.inform("Guild_NoSeat")
    if player:
        player.change_role(GuildPosition=position)
    else:
        member["GuildPosition"] = position
    guild.note("Appointed", member, what=f"Guild_Position_{position}")
    tell_members(session, guild)


@member_request(DISMISS)
def dismiss(session, guild, rguid):
    member, player = find_member(session, guild, rguid)
    if member and may(session, "Fire", of=guild.position_of(member)):
        if player:
            leave(player, guild, "Dismissed")
            player.inform("Guild_Dismissed", guild.name)
        else:
            member.update(NO_GUILD)
            guild.note("Dismissed", member)
        tell_members(session, guild)


@member_request(ANNOUNCE)
def announce(session, guild, text):
    if may(session, "Announcement"):
        guild.notice = text
        tell_members(session, guild)


@member_request(RENAME)
def rename(session, guild, name):
    if name == guild.name or not may(session, "ReName") or not is_free(session, name):
        return
    for one in members_of(session, guild):
        one["GuildName"] = name
    guild.name = name
    for one in players_of(session, guild):
        one.change_for_all(one.role["id"], GuildName=name)
    tell_members(session, guild)


@member_request(CHANGE_FLAG)
def change_flag(session, guild, flag):
    if may(session, "ReName"):
        guild.flag = flag
        tell_members(session, guild)


# Towards other guilds.

@member_request(TAKE_STANCE)
def take_stance(session, guild, other, stance):
    if may(session, "Announcement") and other != guild.id:
        guild.stances[other] = stance
        for one in players_of(session, guild):
            tell_stances(one)


def is_hunted(guild, by):
    return by in guilds and guilds[by].stances.get(guild) == HUNT


@member_request(MERGE)
def merge(session, guild, other):
    """All members go over to the other guild."""
    other = guilds.get(other)
    if not other:
        return session.inform("Guild_Gone")
    if not may(session, "Amalgamate"):
        return
    members, players = members_of(session, guild), players_of(session, guild)
    if len(members_of(session, other)) + len(members) > other.room:
        return session.inform("Guild_Full")
    for one in members:
        one.update(GuildGuid=other.id, GuildName=other.name, GuildPosition=MEMBER)
    del guilds[guild.id]
    for one in players:
        enter(one, other, MEMBER)


@member_request(STANCES)
def list_guilds(session, guild):
    session.send_custom(GUILD, STANCES, *(value for one in guilds.values() if one is not guild
                                          for value in (("int64", one.id), one.name, guild.stances.get(one.id, PEACE))))


def tell_stances(session):
    guild = guild_of(session)
    stances = guild.stances if guild else {}
    for message, stance in ((HOSTILE, WAR), (TO_KILL, HUNT)):
        session.send_custom(GUILD, message, ",".join(str(id) for id, taken in stances.items() if taken == stance))
    if guild:
        list_guilds(session, guild)


when_told.append(tell_stances)
