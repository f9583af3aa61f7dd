"""What a guild gives its members: wages by position and for work, red packets, and the chests of its tasks.

Work is what the guild's log says that the role has done this week."""
from feature import on
from features import clock, quests, store
from features.social.guilds import (GUILD, RED_POINT, TAKE_RED_PACKET, TAKE_WAGE, guild_of, member_request, tasks_done,
                                    tell_members, when_told)
from features.social.guild_offices import may
from tables import find, rows, table

WORK, TAKE_DUE, TAKE_CHEST, GIVE_PACKET = 213, 214, 220, 221
EVENTS = {1: "CheckedIn", 2: "Donated", 3: "Helped", 4: "Ordered", 5: "Feasted"}  # by the "Type" of the work
WAGES = {int(wage.get("Type")): wage for group in rows("guild_big_wage") for wage in group}
RULES = table("guild_setting")[1]

# By the roles' ids.
wages_taken = clock.Weekly()
chests_taken, packets_given = clock.Daily(), clock.Daily()
packets_taken = set()  # with the packets' ids
lights = {}  # whether the button for red packets shone last


@member_request(TAKE_WAGE)
def take_wage(session, guild):
    role = session.role["properties"]
    if wages_taken[role["RGuid"]]:
        return session.inform("Guild_WageTaken")
    wages_taken[role["RGuid"]] += 1
    position = find("guild_position", Position=role["GuildPosition"])
    part = int(RULES.get("ManageWagesBase")) * int(position.get("ManageWagesRotate")) // 100
    pay_out(session, int(table("guild_wage")[1].get("Money")) + part)
    tell_work(session, guild)


def pay_out(session, amount):
    store.pay(session, store.COPPER, -amount)
    session.inform("Guild_Paid", amount)


# Wages for work, each up to the number that is paid.

def done(session, guild, kind):
    return min(guild.done[EVENTS[kind], session.rguid], int(WAGES[kind].get("MaxCount")))


@member_request(WORK)
def tell_work(session, guild):
    role = session.rguid
    session.send_custom(GUILD, WORK, int(not wages_taken[role]),
                        *(value for kind in WAGES for value in (kind, done(session, guild, kind), guild.paid[role, kind])))


@on("new day")
def renew_wages(session, is_new_week):
    if is_new_week and (guild := guild_of(session)):
        tell_work(session, guild)


@member_request(TAKE_DUE)
def pay(session, guild):
    role, due = session.rguid, 0
    for kind, wage in WAGES.items():
        times = done(session, guild, kind)
        due += (times - guild.paid[role, kind]) * int(wage.get("Money"))
        guild.paid[role, kind] = times
    if not due:
        return session.inform("Guild_NothingDue")
    pay_out(session, due)
    tell_work(session, guild)


@member_request(TAKE_CHEST)
def take_chest(session, guild):
    """The chest of the role's next step."""
    role = session.role["properties"]
    step = chests_taken[role["RGuid"]] + 1
    chest = find("guild_task_base", step=step)
    if chest is None:
        return session.inform("Guild_NoChest")
    missing = int(chest.get("stepnum")) - tasks_done[role["RGuid"]]
    if missing > 0:
        return session.inform("Guild_ChestClosed", missing)
    chests_taken[role["RGuid"]] = step
    quests.give_reward(session, int(chest.get("extradrop")))


# Red packets: the guild's own of the day, and then those of its members. Each member takes a share of each.

def waiting_for(role, guild):
    """The packets that the role has no share of yet, as ids and kinds."""
    today, now = divmod(clock.now(), store.DAY)
    own = [row for _, row in sorted(table("guild_active_redpack").items())
           if guild.activity >= int(row.get("Active")) and int(row.get("TimeMin")) <= now <= int(row.get("TimeMax"))]
    fresh = [(given, kind) for given, kind in guild.packets if given + int(RULES.get("RedPackActiveTime")) > clock.now()
             and [id for _, id in packets_taken].count(given) < int(table("guild_redpack")[kind].get("Amount"))]
    return [one for one in [(today, int(row.get("ConfigId"))) for row in own[-1:]] + fresh if (role, one[0]) not in packets_taken]


@member_request(TAKE_RED_PACKET)
def take_packet(session, guild):
    role = session.rguid
    waiting = waiting_for(role, guild)
    if not waiting:
        return session.inform("Guild_RedPacketTaken")
    id, kind = waiting[0]
    packets_taken.add((role, id))
    packet = table("guild_redpack")[kind]
    share = int(packet.get("Money")) // int(packet.get("Amount"))
    store.pay(session, store.COPPER, -share)
    session.inform("Guild_ShareTaken", share)
    tell_members(session, guild)  # it may have been the last share


@member_request(GIVE_PACKET)
def give_packet(session, guild, kind):
    role, packet = session.role["properties"], table("guild_redpack")[kind]
    if not may(session, "RedPacke"):
        return
    if packets_given[role["RGuid"]] >= int(RULES.get("RedPackCountLimit")):
        return session.inform("Guild_PacketsGiven")
    if not store.charge(session, money=f"{store.COPPER}:{packet.get('Money')}"):
        return
    packets_given[role["RGuid"]] += 1
    guild.packets.append((clock.now(), kind))
    guild.note("Gave", role, int(packet.get("Money")))
    session.inform("Guild_PacketGiven")
    tell_members(session, guild)


def tell_packets(session):
    if guild := guild_of(session):
        lights[session.rguid] = bool(waiting_for(session.rguid, guild))
        session.send_custom(GUILD, RED_POINT, ("int64", int(lights[session.rguid])))


when_told.append(tell_packets)


@on("tick")
def follow_packets(session):
    """A packet's time also begins and ends by itself."""
    guild = guild_of(session)
    if guild and lights.get(session.rguid) != bool(waiting_for(session.rguid, guild)):
        tell_packets(session)
