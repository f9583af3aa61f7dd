"""The world that the server keeps. Every operation changes it and returns the message that tells a client so."""
import copy
import itertools
import math
import unicodedata

from wire import Writer

# How the property and record tables name a type, and how its values are written.
TYPES = {"byte": (1, "B"), "word": (2, "h"), "dword": (3, "i"), "qword": (4, "q"), "float": (5, "f"), "double": (6, "d"),
         "string": (7, None), "object": (9, None)}

SCENE_OBJECT = 0  # the kind of holder that all records have here
ROOM_OF_A_PLAYER = 1.5

ROLE, FIRST_SCENE, FIRST_FREE_IDENTITY = (1, 1), 1001, 100_000


def put_value(message, kind, value):
    if kind == "string":
        message.text(value)
    elif kind == "object":
        message.identity(value)
    else:
        message.put(TYPES[kind][1], value)


def merge(into, more, where):
    """Adds a feature's dictionaries to those of the others; nothing that is there may change."""
    for key, value in more.items():
        if isinstance(value, dict):
            merge(into.setdefault(str(key), {}), value, f"{where}[{key!r}]")
        elif into.setdefault(str(key), copy.deepcopy(value)) != value:
            raise ValueError(f"{where}[{key!r}] is {value!r}, but another feature has {into[str(key)]!r}")


def is_taken(name, names):
    """Whether one of them reads like it: "fox lantern" does like "Fox Lantern"."""
    def plain(text):
        return "".join(unicodedata.normalize("NFKC", text).casefold().split())

    return plain(name) in map(plain, names)


class World:
    def __init__(self, features):
        def gathered(name):
            whole = {}
            for feature in features:
                merge(whole, getattr(feature, name, {}), f"{feature.__name__}.{name}")
            return whole

        self.property_types, self.record_types = gathered("PROPERTIES"), gathered("RECORDS")
        self.property_numbers = {name: number for number, name in enumerate(self.property_types)}
        self.record_numbers = {name: number for number, name in enumerate(self.record_types)}
        self.new_role, self.new_views = gathered("ROLE"), gathered("VIEWS")
        self.views = copy.deepcopy(self.new_views)
        self.scenes = {int(number): scene for number, scene in gathered("SCENES").items()}
        for number, scene in self.scenes.items():
            scene["properties"]["ID"], scene["objects"] = number, {}
        self.identities = itertools.count(FIRST_FREE_IDENTITY)
        for feature in features:
            for number, objects in getattr(feature, "OBJECTS", {}).items():
                if number not in self.scenes:
                    raise ValueError(f"{feature.__name__}: there are OBJECTS for scene {number}, which SCENES lacks")
                for one in copy.deepcopy(objects):
                    if self.scenes[number]["objects"].setdefault(self.identify(one), one) is not one:
                        raise ValueError(f"{feature.__name__}: scene {number} has an object {one['id']} already")
        for scene in self.scenes.values():
            scene["inhabitants"] = copy.deepcopy(scene["objects"])
        self.scene_id, self.role, self.role_id = FIRST_SCENE, None, ROLE
        self.way_back = None  # the scene and place that a visit has left
        self.overdue = []  # what was to happen while the role was away

    def for_another_role(self):
        """The same scenes, for a role that has nothing yet."""
        other = copy.copy(self)
        other.scene_id, other.role, other.role_id = FIRST_SCENE, None, (next(self.identities), 1)
        other.way_back, other.overdue = None, []
        other.new_role, other.views = copy.deepcopy((self.new_role, self.new_views))
        other.new_role["properties"]["RGuid"] = other.role_id[0] * 100
        return other

    @property
    def scene(self):
        """The properties of the scene that the role is in."""
        return self.scenes[self.scene_id]["properties"]

    @property
    def objects(self):
        """What is in that scene, by identity."""
        return self.scenes[self.scene_id]["objects"]

    def identify(self, one):
        if "id" not in one:
            one["id"] = [next(self.identities), 1]
        return tuple(one["id"])

    def facts(self):
        """What a client's mirror should hold."""
        return {"scene": self.scene, "objects": list(self.objects.values()), "views": self.views}

    def start_role(self, name):
        self.role = {"id": self.role_id, **copy.deepcopy(self.new_role)}
        self.role["properties"]["Name"] = name
        self.put_role(FIRST_SCENE)

    def put_role(self, scene_id, position=None):
        self.objects.pop(self.role_id, None)
        self.role["position"] = position or self.free_place(scene_id, self.scenes[scene_id]["arrival"])
        self.scene_id = scene_id
        self.objects[self.role_id] = self.role

    def free_place(self, scene_id, place):
        """Beside other players who stand there."""
        x, y, z = place
        taken = [one["position"] for one in self.scenes[scene_id]["objects"].values() if "RGuid" in one["properties"]]
        while any(math.dist((x, z), other[::2]) < ROOM_OF_A_PLAYER for other in taken):
            x += ROOM_OF_A_PLAYER
        return [x, y, z]

    # What a client is told when it enters.

    def property_table(self):
        message = Writer([102]).put("h", len(self.property_types))
        for name, kind in self.property_types.items():
            message.text0(name).put("B", TYPES[kind][0])
        return message

    def record_table(self):
        message = Writer([103]).put("h", len(self.record_types))
        for name, columns in self.record_types.items():
            message.text0(name).put("h", len(columns)).raw(bytes(TYPES[kind][0] for kind in columns))
        return message

    def entry_scene(self):
        return self.put_properties(Writer([104]).identity(self.role_id).put("i", 0), self.scene)

    def show_objects(self, objects):
        """Several objects in one message, and their records in one each."""
        message = Writer([131]).put("h", len(objects))
        for one in objects:
            self.put_object(message, one)
        return [message, *(rows for one in objects for rows in self.show_records(one))]

    def show_records(self, one):
        return [self.put_rows(one["id"], record, 0, rows) for record, rows in one.get("records", {}).items()
                if rows or record not in ("buff_rec", "cool_down_rec")]  # the client reads the first row even of none

    def show_views(self):
        for number, view in self.views.items():
            yield Writer([110]).put("Hhh", int(number), view["capacity"], 0)
            for place, properties in view.setdefault("items", {}).items():
                yield self.put_item(number, place, properties)

    # What changes while a client plays. The parameters are named as in the commands of serve.py.

    def find(self, id):
        """An object of the scene, or the role, wherever it is: a player who has left keeps what comes to him."""
        return self.role if self.role and tuple(id) == self.role_id else self.objects[tuple(id)]

    def add_object(self, object):
        self.objects[self.identify(object)] = object
        return self.put_object(Writer([106]), object)

    def remove_object(self, id):
        del self.objects[tuple(id)]
        return Writer([107]).identity(id)

    def change_object(self, id, properties):
        self.find(id)["properties"].update(properties)
        return self.put_properties(Writer([109]).put("B", 0).identity(id), properties)

    def move_object(self, id, position, speed=5):
        self.objects[tuple(id)]["position"] = position
        return Writer([126]).identity(id).destination(position, 0, speed, 1)

    def rows_of(self, id, record):
        return self.find(id).setdefault("records", {}).setdefault(record, [])

    def add_rows(self, id, record, rows, start=0):
        self.rows_of(id, record)[start:start] = rows
        return self.put_rows(id, record, start, rows)

    def remove_row(self, id, record, row):
        del self.rows_of(id, record)[row]
        return self.record_message(117, id, record).put("h", row)

    def set_cell(self, id, record, row, column, value):
        self.rows_of(id, record)[row][column] = value
        message = self.record_message(118, id, record).put("hhB", 1, row, column)
        put_value(message, self.record_types[record][column], value)
        return message

    def add_item(self, view, place, properties):
        self.views[str(view)]["items"][str(place)] = properties
        return self.put_item(view, place, properties)

    def change_item(self, view, place, properties):
        self.views[str(view)]["items"][str(place)].update(properties)
        return self.put_properties(Writer([109]).put("B", 1).identity((int(view), int(place))), properties)

    def remove_item(self, view, place):
        del self.views[str(view)]["items"][str(place)]
        return Writer([114]).put("hh", int(view), int(place))

    # The parts that messages have in common.

    def put_properties(self, message, values):
        """The count of the values, and each of them behind its number in the property table."""
        message.put("h", len(values))
        for name, value in values.items():
            message.put("h", self.property_numbers[name])
            put_value(message, self.property_types[name], value)
        return message

    def put_object(self, message, one):
        position, orient = one.setdefault("position", [0, 0, 0]), one.get("orient", 0)
        message.identity(one["id"]).put("i", 0).place(position, orient).destination(position, orient, 5)
        return self.put_properties(message, one.setdefault("properties", {}))

    def put_item(self, view, place, properties):
        return self.put_properties(Writer([113]).put("hhi", int(view), int(place), 0), properties)

    def record_message(self, kind, identity, record):
        return Writer([kind]).put("B", SCENE_OBJECT).identity(identity).put("h", self.record_numbers[record])

    def put_rows(self, identity, record, start, rows):
        message = self.record_message(116, identity, record).put("hh", start, len(rows))
        for row in rows:
            for kind, value in zip(self.record_types[record], row, strict=True):
                put_value(message, kind, value)
        return message


def arguments_of(message, arguments):
    """Their count, and each of them behind the code of its type."""
    message.put("h", len(arguments))
    for argument in arguments:
        message.argument(argument)
    return message


def custom(number, arguments):
    return arguments_of(Writer([124]), [("word", number), *arguments])
