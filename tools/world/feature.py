'''How a feature brings its side of the game to the play server: a module in features/, which is found by being there.

    """Fishing: a pond, and a fish for whoever casts."""
    import records
    from feature import answer, command, on

    PROPERTIES = {"Patience": "dword"}                  # byte, word, dword, qword, float, double, string, object
    RECORDS = {"catch_rec": ["dword", "string"]}        # the types of the columns
    ROLE = {"properties": {"Patience": 3}, "records": {"catch_rec": [[1, "carp"]]}}   # what a new role has
    VIEWS = {2: {"items": {9: {"ConfigID": 500009}}}}
    SCENES = {1009: {"properties": {"SceneType": 1, "Resource": "10610009"}, "arrival": [0, 0, 0]}}
    OBJECTS = {1009: [{"position": [3, 0, 4], "properties": {"Name": "Angler"}}]}     # by scene; "id" may be left out
    NAMES_TAKEN = ["Otto"]                              # by players who have no client

    @answer(900, 1)                                     # the client's custom message 900 whose first value is 1
    def cast(session, bait):                            # ... and the values after that
        records.append(session, "catch_rec", [bait, "pike"])
        session.change_role(Patience=2)
        session.send_custom(900, 1, ("int64", 77))

    @command("bite")                                    # a test's {"do": "bite", "weight": 2}
    def bite(session, weight=1):
        """A fish bites."""
        session.send_custom(900, 2, weight)

    @on("ready")
    def greet(session): ...

All of it is optional. Several features may name the same property, record or view, as long as they don't contradict
each other. Players share the scenes, and those who are in the same one see what session.send_to_all sends. Each role has records
and views of its own. What else a feature remembers it keeps in its module: by session.rguid, or by team, guild or object, as others
come and go meanwhile.
'''
import importlib
import pathlib

answers, requests, commands, services = {}, {}, {}, {}
listeners = {event: [] for event in (
    "entering", "entered", "ready", "leaving", "moved", "stepped", "killed", "fallen", "beaten", "paid", "hit", "cast", "created",
    "earned", "opened", "raised", "regrouped", "risen", "getting up", "gesture", "daily task", "tick", "new day", "deleted")}


def _sole(table, key):
    def register(function):
        if key in table:
            raise ValueError(f"{function.__module__} and {table[key].__module__} both take {key}")
        table[key] = function
        return function
    return register


def answer(number, first=None):
    """For a custom message: function(session, *values). With `first`, for that first value only, which it doesn't get."""
    return _sole(answers, (number, first))


def request(number):
    """For a message of the client that isn't a custom one: function(session, body), with a wire.Reader."""
    return _sole(requests, number)


def command(name):
    """For a test's command: function(session, **fields). The session is None until a client connects."""
    return _sole(commands, name)


def service(path):
    """For web requests of this path and those below it: function(request), with a web.Request. It returns a text, JSON or bytes."""
    return _sole(services, path)


def on(event):
    """function(session), when the role is "entering" a scene, not yet shown to anybody, or has "entered" it, or when the
    client is "ready" there and has been shown it, or when the role has "moved", a stop included, or "stepped" or jumped, or is
    "leaving" the scene or the game;
    function(session, id), when a skill has "killed" another object, when a companion has "fallen", or when that object has
    "beaten" the role, which falls just after: whatever gets it up later would have the others see it rise again;
    function(session, product), when the role has "paid";
    function(session, id, skill), when it has "hit" an object; function(session, skill), when it has "cast" a skill;
    function(session, item, amount), when the role has "earned" what goes into no bag;
    function(session, item), when it has "opened" one; function(session, partner), when it has "raised" or dressed a partner;
    function(session), when its partners have "regrouped", or another one is the captain;
    function(session), when it has "risen" to another level, is "getting up" for a gesture, has shown a "gesture", or done a
    "daily task";
    function(session), each second as a "tick", and at once when a test skips time;
    function(session, is_new_week), when a "new day" has begun;
    function(session, *values), before a role enters that the player has "created" with these values;
    function(session), when it is "deleted", which its own client needn't hear of."""
    def register(function):
        listeners[event].append(function)
        return function
    return register


def load_all():
    """The features' modules, in the order of their names."""
    top = pathlib.Path(__file__).parent
    return [importlib.import_module(".".join(path.relative_to(top).with_suffix("").parts)) for path in sorted(top.glob("features/**/*.py"))]
