"""The game's help."""
from xml.sax.saxutils import quoteattr

from feature import service

ENTRIES = {1: (1, "Move with the stick on the left."), 2: (1, "Tap a skill to use it."),
           3: (2, "A tap on the quest at the left takes you where it leads."),
           4: (2, "Drag on the scene to look round. The small map opens a large one, with ways to travel."),
           5: (2, "Dungeons, contests and events are under Daily, and earn the day's awards."),
           6: (2, "New levels, the forge and gems make you stronger. Tap what you wear in the bag."),
           7: (2, "Whoever has fallen can revive at once, and loses nothing.")}


def document(numbers):
    return "<Object>" + "".join(f'<Property ID="{number}" FristTabType="{ENTRIES[number][0]}" TabType="1" SubType="null" '
                                f"Count={quoteattr(ENTRIES[number][1])}/>" for number in numbers) + "</Object>"


@service("/help/images/first")
def index(request):
    request.signed("lang")
    return {"Code": 200, "K": document(ENTRIES), "C": ""}


@service("/help/images/query")
def query(request):
    request.signed("lang")
    found = [number for number, (_, text) in ENTRIES.items() if request.values["key"].lower() in text.lower()]
    return {"Code": 200, "K": "", "C": document(found)} if found else {"Code": 404}
