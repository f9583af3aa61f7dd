"""The auctions: the market, where players sell to each other, and the daily ones of auction_desc, where guilds bid first.

Whoever is outbid has his money back, and the last bidder gets the lot when its time is up. Ren bids once for each lot that
a player leads or sells."""
import itertools
import time
from collections import Counter
from xml.sax.saxutils import quoteattr

import records
from feature import answer, on
from features import clock, items, store
from features.social.chat import MIKA, REN, TARO
from features.social.guilds import guild_of, guilds, members_of
from tables import pairs, rows, table

AUCTION = 893
LIST, BID, PUT_UP = range(1, 4)
MARKET = 0  # a hall, as each auction of auction_desc is
SALE = 600  # seconds that a lot of the market lasts
RIVAL, RIVAL_WAITS = REN, 5
DOTS, HAS_LOTS, SEEN = "guild_auction_redpoint_rec", 1, 2

AUCTIONS, TIMES = table("auction_desc"), ["StartTime", "GuildSellTime", "WorldSellTime", "LastFenHongTime"]
LEVELS = [{name: int(row.get(name, 0)) for name in ("Level", "TotalNum", "TotalMoney", "Count")} for row in rows("auction_level")]

RECORDS = {DOTS: ["dword", "byte", "qword"]}  # hall, whether it has lots, whether the player has seen them
ROLE = {"records": {DOTS: [[hall, 0, 0] for hall in AUCTIONS]}}

lots, numbers = {}, itertools.count(1)
phases = {}  # the day of each auction, and how many of its times have come
takings = Counter()  # of the auctions, by when the guilds share them
people = {}  # by rguid, the sessions in which they have played last, and their worlds
sales, profits = Counter(), Counter()  # on the market, by the sellers' rguids


class Lot:
    """The seller and the bidder are what is known of the players, or None."""
    def __init__(self, hall, goods, opens, ends, seller):
        self.hall, self.goods, self.opens, self.ends, self.seller = hall, goods, opens, ends, seller
        self.bid, self.bidder = 0, None
        self.rival_comes = opens + RIVAL_WAITS if plays(seller) else None

    def is_for_guilds(self):
        return self.hall != MARKET and clock.now() < moment(self.hall, "WorldSellTime")

    def column(self, of_guilds, of_world):
        return int(items.CATALOGUE[self.goods["ConfigID"]].get(of_guilds if self.is_for_guilds() else of_world, 1))

    @property
    def buy_out(self):
        return self.column("GuildAuctionBidMaxPrice", "WorldAuctionBuyPrice")

    @property
    def next_bid(self):
        if not self.bidder:
            return self.column("GuildAuctionBidPrice", "WorldAuctionBidPrice")
        return min(self.bid + max(self.bid // 10, 1), self.buy_out)

    def take_bid(self, amount, bidder):
        if bidder is not self.bidder:
            reach(self.bidder, give_back, self.bid)
        if not self.bidder and plays(bidder):
            self.rival_comes = clock.now() + RIVAL_WAITS
        self.bid, self.bidder = amount, bidder


def plays(player):
    """Whether he has a client."""
    return player is not None and player["RGuid"] in people


def reach(player, function, *arguments):
    """Calls function(session, *arguments) for a player, once he plays that role again if he doesn't now."""
    if plays(player):
        session, world = people[player["RGuid"]]
        session.server.reach(world, function, *arguments)


def players():
    """Each once, also who has played several roles."""
    return [session for session, world in people.values() if session.world is world]


def moment(auction, column):
    """When one of its times is today."""
    hours, minutes = map(int, AUCTIONS[auction].get(column).split(":"))
    return time.mktime((*time.localtime(clock.now())[:3], hours, minutes, 0, 0, 0, -1))


def lots_of(hall):
    return {number: lot for number, lot in lots.items() if lot.hall == hall}


def put_up(hall, goods, opens, ends, seller=None):
    lots[next(numbers)] = Lot(hall, goods, opens, ends, seller)


for item, seller in (600003, MIKA), (500002, TARO), (600004, TARO):
    put_up(MARKET, items.stack(item), clock.OPENED, clock.now() + 6 * SALE, seller)


# What time brings.

@on("ready")
def arrive(session):
    people[session.rguid] = session, session.world
    for auction in AUCTIONS:
        mark(session, auction)


@on("tick")
def go_on(session):
    changed = {auction for auction in AUCTIONS if move_on(auction)}
    for number, lot in list(lots.items()):
        if lot.rival_comes and clock.now() >= lot.rival_comes:
            lot.rival_comes = None
            lot.take_bid(lot.next_bid, RIVAL)
            changed.add(lot.hall)
        if clock.now() >= lot.ends:
            close(number)
            changed.add(lot.hall)
    for due in [due for due in takings if clock.now() >= due]:
        share_out(session, takings.pop(due))
    for hall in changed:
        tell_all(hall)


def move_on(auction):
    """Whether another of its times has come, at which the prices change. From the first on its lots are there."""
    day, before = phases.get(auction, (None, 0))
    passed = sum(clock.now() >= moment(auction, column) for column in TIMES)
    if (day, before) == (clock.today(), passed):
        return False
    phases[auction] = clock.today(), passed
    if 0 < passed < len(TIMES) and (day != clock.today() or not before):
        for item in AUCTIONS[auction].get("ItemList").split(","):
            put_up(auction, items.stack(int(item)), moment(auction, "GuildSellTime"), moment(auction, "LastFenHongTime"))
        for session in players():
            records.change(session, DOTS, auction, SEEN, 0)
    return True


def close(number):
    """Gives the lot to its bidder, or back to its seller."""
    lot = lots.pop(number)
    reach(lot.bidder or lot.seller, take_away, lot)
    if lot.bidder and lot.seller:
        sales[lot.seller["RGuid"]] += 1
        profits[lot.seller["RGuid"]] += lot.bid
        reach(lot.seller, earn, lot.bid)
    if lot.hall == MARKET and not plays(lot.seller):  # there is more where it came from
        put_up(MARKET, items.stack(lot.goods["ConfigID"]), clock.now(), clock.now() + 6 * SALE, lot.seller)
    if lot.hall != MARKET:
        takings[lot.ends] += lot.bid


def take_away(session, lot):
    if lot.goods["Script"] == "Equipment":
        items.hand_over(session, lot.goods)
    else:
        items.give(session, lot.goods["ConfigID"])
    session.inform("Auction_Won" if lot.bidder else "Auction_Unsold")


def earn(session, bid):
    store.pay(session, store.SILVER, -bid)
    session.inform("Auction_Sold", bid)


def give_back(session, bid):
    store.pay(session, store.SILVER, -bid)
    session.inform("Auction_Outbid")


def share_out(session, money):
    """What an auction has earned goes to the members of all guilds, each the same."""
    members = [one for guild in guilds.values() for one in members_of(session, guild)]
    if share := money // len(members):
        for one in members:
            reach(one, take_share, share)


def take_share(session, share):
    store.pay(session, store.SILVER, -share)
    session.inform("Auction_Share", share)


# What a player asks for.

def level_of(session):
    return [level for level in LEVELS if sales[session.rguid] >= level["TotalNum"] and profits[session.rguid] >= level["TotalMoney"]][-1]


def description(one):
    """Of equipment, as the client reads it."""
    row = items.CATALOGUE[one["ConfigID"]]
    if row.tag != "equipment":
        return ""
    values = {"Cfg": one["ConfigID"], "Amount": 1, "EquipStar": one["EquipStar"],
              **{name: row.get(name, 0) for name in ("EquipType", "PropPack", "SuitProp")}}
    properties = [f"{id},{id},{table('equip_random_sort')[id].get('RandomEntry').removesuffix('Add')},{value}"
                  for id, value in pairs(one["RandomProps"])]
    return "<Table><Row ID='0' {}/>{}</Table>".format(
        " ".join(f"{name}={quoteattr(str(value))}" for name, value in values.items()),
        "".join(f"<Row ID='1' Rec='equip_random_prop_rec' Row='{row}' Value={quoteattr(text)}/>"
                for row, text in enumerate(properties)))


def named(player):
    """As the client knows him, also when another player has his name."""
    return (("int64", player["RGuid"]), player["Name"]) if player else (("int64", 0), "")


def tell(session, hall):
    values = []
    for number, lot in lots_of(hall).items():
        values += [number, ("int64", lot.goods["ConfigID"]), description(lot.goods), *named(lot.seller), *named(lot.bidder),
                   ("int64", lot.next_bid), ("int64", lot.buy_out), ("int64", int(lot.opens)), ("int64", int(lot.ends))]
    session.send_custom(AUCTION, hall, level_of(session)["Level"], *values)


def mark(session, auction):
    records.change(session, DOTS, auction, HAS_LOTS, int(bool(lots_of(auction))))


def tell_all(hall):
    for session in players():
        tell(session, hall)
        if hall != MARKET:
            mark(session, hall)


@answer(AUCTION, LIST)
def show(session, hall):
    if hall != MARKET:
        records.change(session, DOTS, hall, SEEN, 1)
    tell(session, hall)


def refusal(session, lot, amount):
    if not lot or amount not in (lot.next_bid, lot.buy_out):
        return "Auction_Changed"
    if clock.now() < lot.opens:
        return "Auction_Closed"
    player = session.role["properties"]
    if player is lot.seller or player is lot.bidder and amount != lot.buy_out:
        return "Auction_Yours"
    if lot.is_for_guilds() and not guild_of(session):
        return "Auction_ForGuilds"


@answer(AUCTION, BID)
def bid(session, number, amount):
    """For one of the two prices that the player has seen: the next bid, or the one for which the lot is his at once."""
    lot = lots.get(number)
    if why := refusal(session, lot, amount):
        return session.inform(why)
    player = session.role["properties"]
    paid = lot.bid if lot.bidder is player else 0
    if not store.charge(session, money=f"{store.SILVER}:{amount - paid}"):
        return
    ends = amount == lot.buy_out
    lot.take_bid(amount, player)
    if ends:
        close(number)
    tell_all(lot.hall)


@answer(AUCTION, PUT_UP)
def sell(session, unique):
    """One piece from the bag."""
    player = session.role["properties"]
    most = level_of(session)["Count"]
    if sum(lot.seller is player for lot in lots.values()) >= most:
        return session.inform("Auction_Full", most)
    for _, one in items.held(session, UniqueID=unique):
        row = items.CATALOGUE[one["ConfigID"]]
        if row.get("Auction") != "1" or one["BindStatus"]:
            return session.inform("Auction_Unfit")
        if items.part_with(session, one["ConfigID"], unique):
            opens = clock.now() + int(row.get("PreSellTime", 0))
            put_up(MARKET, {**one, "Amount": 1, "UniqueID": f"lot-{next(numbers)}"}, opens, opens + SALE, player)
    tell_all(MARKET)
