"""The rank lists. The role is in those that its level earns it a place in."""
from feature import answer, command
from features.social.chat import OTHERS
from features.social.guilds import HALL, guilds

RANK_REQUEST, RANK_LIST, WHOLE_LIST = 963, 400, 0

RECORDS = {"tower_scene_best_scores": ["dword", "string", "qword"], "DoubleLimitTimeRec": ["string", "dword"]}

LOOKS = "frame clothing jewelry tailor weapon partner"
LAYOUTS = {
    "level_rank_list": f"id Name Level Job Sex power model GuildName {LOOKS}",
    "player_fight_power_rank_list": f"id Name Level Job Sex power model {LOOKS} GuildName",
    "Partner_Fighting_Capacity_rank_list": f"Name id partner1 partner2 power model Job Sex Level {LOOKS} GuildName",
    "equip_fight_power_rank_list": f"id piece Name Sex Job Level power stars {LOOKS} GuildName model",
    "adventure_book_rank_list": f"id Name Job Sex Level GuildName title count {LOOKS} model",
    "renown_rank_list": f"id Name Job Sex Level GuildName count {LOOKS} model",
    "war_medal_rank_list": f"id Name Job Sex Level count {LOOKS} GuildName model",
    "ninja_arena_rank_list": f"id Name Job Sex power Level model {LOOKS} GuildName",
    "single_matching_rank_list": f"id Name Sex Job Level score {LOOKS} GuildName model",
}
LAYOUTS["multi_matching_rank_list"] = LAYOUTS["single_matching_rank_list"]

held = None  # the answers that a test keeps back


def power_of(player):
    return player.get("FightingCapacity", player["Level"] * 175)


def values_of(player, number):
    level, wide = player["Level"], lambda value: ("int64", value)
    return {"GuildName": "", **player, "id": wide(player["RGuid"]), "power": power_of(player), "score": 1000 + level * 12, "model": "",
            "count": wide(level * 40), "title": int(level >= 20), "stars": 3, "piece": wide(600000 + number), "partner1": wide(20010002),
            "partner2": wide(20010003 if level % 2 == 0 else 0), "frame": wide(player.get("HeadFrame", 0)), "clothing": 0, "jewelry": "", "tailor": "",
            "weapon": 0, "partner": wide(player.get("CurrTransPartner", 0))}


def team_row(members, place):
    values = [f"{one['RGuid']},{one['Sex']},{one['Job']},{one['Level']},{power_of(one)},0,0,,,0,0,{one.get('GuildName', '')},"
              for one in members]
    return [str(place), "".join("," + one["Name"] for one in members), ",".join(values), ("int64", 95_000 + 21_000 * place)]


def rows_of(record, role):
    by_power = "fight_power" in record or "Fighting_Capacity" in record
    players = sorted([*OTHERS, role], key=power_of if by_power else lambda player: player["Level"], reverse=True)
    name, _, number = record.rpartition("_") if record[-1:].isdigit() else (record, "", "1")
    if name == "guild_fight_power_rank_list":
        return [[("int64", one.id), str(one.flag), one.name, one.levels[HALL], one.members, one.room, one.activity,
                 ("int64", one.power)] for one in guilds.values() if one.power]
    if name == "multi_scene_rank_list":
        return [team_row(players[3 * place:3 * place + 3], place + int(number)) for place in range(5)]
    fields = LAYOUTS.get(name, "").split()
    return [[values_of(player, int(number))[field] for field in fields] for player in players if fields]


@answer(RANK_REQUEST, WHOLE_LIST)
def send_list(session, record):
    if held is not None:
        return held.append(record)
    rows = rows_of(record, session.role["properties"])
    session.send_custom(RANK_LIST, WHOLE_LIST, record, len(rows), *(value for row in rows for value in row))


@command("hold rank lists")
def hold(session, on=True):
    """Keeps the answers back; then sends them, the last one first."""
    global held
    waiting, held = held or [], [] if on else None
    for record in reversed(waiting):
        send_list(session, record)
