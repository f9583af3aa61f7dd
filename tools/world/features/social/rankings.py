"""The rank lists. All players are in them, but no team has a result of its own."""
from feature import answer, command
from features import attributes, items, store
from features.growth import forge
from features.social.chat import OTHERS, belongings, partners_of, pieces_of, power_of, with_clients
from features.social.guilds import HALL, by_power, members_of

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

PARTNER_LIST, PIECE_LIST, RENOWN_LIST = "Partner_Fighting_Capacity_rank_list", "equip_fight_power_rank_list", "renown_rank_list"
KIND_OF_PIECE = {1: 1, 2: 3}  # by the list's number

held = None  # the answers that a test keeps back


def ranked(session, name, number, player):
    """What the list goes by, which may be of his partners or of a piece; and what it shows of them."""
    if name == PARTNER_LIST:
        partners = partners_of(session, player)
        first, second, *_ = [*partners, 0, 0]
        return {"power": sum(partners.values()), "partner1": ("int64", first), "partner2": ("int64", second)}
    if name == PIECE_LIST:
        piece = pieces_of(session, player).get(KIND_OF_PIECE.get(number))
        return {"power": 0} if not piece else {
            "power": attributes.power([items.attributes_of(piece), *forge.bonuses_of(piece)]),
            "piece": ("int64", piece["ConfigID"]), "stars": piece["EquipStar"]}
    if name == RENOWN_LIST and (own := belongings(session, player)):
        return {"count": ("int64", store.owned(own, store.RENOWN))}
    return {"power": power_of(player)}


def values_of(player):
    level, wide = player["Level"], lambda value: ("int64", value)
    return {"GuildName": "", **player, "id": wide(player["RGuid"]), "score": 1000 + level * 12, "model": "", "count": wide(level * 40),
            "title": int(level >= 20), "frame": wide(player.get("HeadFrame", 0)), "clothing": 0, "jewelry": "", "tailor": "",
            "weapon": 0, "partner": wide(player.get("CurrTransPartner", 0))}


def team_row(members, place):
    values = [f"{one['RGuid']},{one['Sex']},{one['Job']},{one['Level']},{power_of(one)},0,0,,,0,0,{one.get('GuildName', '')},"
              for one in members]
    return [str(place), "".join("," + one["Name"] for one in members), ",".join(values), ("int64", 95_000 + 21_000 * place)]


def rows_of(session, record):
    players = sorted([*OTHERS, *with_clients(session)], key=lambda player: player["Level"], reverse=True)
    name, _, number = record.rpartition("_") if record[-1:].isdigit() else (record, "", "1")
    if name == "guild_fight_power_rank_list":
        return [[("int64", one.id), str(one.flag), one.name, one.levels[HALL], len(members_of(session, one)), one.room, one.activity,
                 ("int64", power)] for one, power in by_power(session)]
    if name == "multi_scene_rank_list":
        return [team_row(OTHERS[3 * place:3 * place + 3], place + int(number)) for place in range(4)]
    fields = LAYOUTS.get(name, "").split()
    rows = [{**values_of(player), **ranked(session, name, int(number), player)} for player in players]
    if "fight_power" in name or name == PARTNER_LIST:
        rows = sorted((row for row in rows if row["power"]), key=lambda row: row["power"], reverse=True)
    elif name == RENOWN_LIST:
        rows.sort(key=lambda row: row["count"][1], reverse=True)
    return [[row[field] for field in fields] for row in rows if fields]


@answer(RANK_REQUEST, WHOLE_LIST)
def send_list(session, record):
    if held is not None:
        return held.append(record)
    rows = rows_of(session, record)
    session.send_custom(RANK_LIST, WHOLE_LIST, record, len(rows), *(value for row in rows for value in row))


@command("hold rank lists")
def hold(session, on=True):
    """Keeps the answers back; then sends them, the last one first."""
    global held
    waiting, held = held or [], [] if on else None
    for record in reversed(waiting):
        send_list(session, record)
