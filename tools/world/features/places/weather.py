"""The time of day, unless a scene has a "time" of its own, and the weather, which all scenes share. The time of day is what
ends a client's loading screen."""
from feature import answer, command, on
from features.social import chat

DAY_NIGHT, WEATHER, ASK_FOR_DAY_NIGHT, ASK_FOR_WEATHER = 365, 366, 363, 482
TIMES, KINDS = {"day": 1, "night": 2}, {"clear": 0, "rain": 1, "snow": 2}
SKIES = [("day", "clear"), ("day", "rain"), ("night", "clear"), ("night", "snow")]  # one after the other
SECONDS_EACH = 300
now = {"time": "day", "kind": "clear"}
seconds = 0


@answer(ASK_FOR_DAY_NIGHT)
def tell_time(session, *_, gradual=False):
    time = session.world.scenes[session.world.scene_id].get("time", now["time"])
    session.send_custom(DAY_NIGHT, 2, TIMES[time], int(gradual))


@answer(ASK_FOR_WEATHER)
def tell_weather(session, *_, gradual=False):
    for_beginners = KINDS["clear"]
    session.send_custom(WEATHER, 0, KINDS[now["kind"]], 0, 0, for_beginners, int(gradual))


@on("ready")
def greet(session):
    tell_time(session)
    tell_weather(session)


@on("tick")
def go_on(session):
    global seconds
    if session is not chat.playing(session)[0]:
        return  # all see the same sky
    seconds += 1
    if seconds % SECONDS_EACH == 0:
        now["time"], now["kind"] = SKIES[seconds // SECONDS_EACH % len(SKIES)]
        for one in chat.playing(session):
            tell_time(one, gradual=True)
            tell_weather(one, gradual=True)


@command("time")
def change_time(session, to, gradual=False):
    """Makes it "day" or "night"."""
    now["time"] = to
    tell_time(session, gradual=gradual)


@command("weather")
def change_weather(session, to, gradual=False):
    """Makes it "clear", "rain" or "snow"."""
    now["kind"] = to
    tell_weather(session, gradual=gradual)


@command("weather effect")
def show_effect(session, name, at=None):
    """Shows a common effect at [x, y, z, yaw], or takes it away."""
    session.send_custom(WEATHER, 1, int(at is not None), name, ",".join(map(str, at or [])))
