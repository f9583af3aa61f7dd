"""What the server knows of the world, and the messages that tell a client about it."""
import copy
import json
import pathlib

from wire import Writer

TYPES = {"byte": (1, "B"), "word": (2, "h"), "dword": (3, "i"), "qword": (4, "q"), "float": (5, "f"), "double": (6, "d"),
         "string": (7, None), "object": (9, None)}

# The holder of a record, as messages name it.
SCENE_OBJECT, VIEW_ITEM, SCENE, VIEW = range(4)


def put_value(message, kind, value):
    if kind == "string":
        message.text(value)
    elif kind == "object":
        message.identity(value)
    else:
        message.put(TYPES[kind][1], value)


class World:
    def __init__(self, path=pathlib.Path(__file__).with_name("world.json")):
        self.data = json.loads(pathlib.Path(path).read_text())
        self.objects = {tuple(one["id"]): copy.deepcopy(one) for one in self.data["objects"]}

    def property_table(self):
        message = Writer([102]).put("h", len(self.data["properties"]))
        for name, kind in self.data["properties"]:
            message.text0(name).put("B", TYPES[kind][0])
        return message

    def record_table(self):
        message = Writer([103]).put("h", len(self.data["records"]))
        for name, columns in self.data["records"]:
            message.text0(name).put("h", len(columns)).raw(bytes(TYPES[kind][0] for kind in columns))
        return message

    def properties(self, message, values):
        """The count of the values and each of them under its number in the property table."""
        names = [name for name, _ in self.data["properties"]]
        message.put("h", len(values))
        for name, value in values.items():
            index = names.index(name)
            message.put("h", index)
            put_value(message, self.data["properties"][index][1], value)
        return message

    def entry_scene(self, player):
        return self.properties(Writer([104]).identity(player).put("i", 0), self.data["scene"])

    def body_of(self, message, one):
        position = one.get("position", [0, 0, 0])
        message.identity(one["id"]).put("i", 0).place(position, 0).destination(position, 0, 5)
        return self.properties(message, one.get("properties", {}))

    def add_object(self, one):
        self.objects[tuple(one["id"])] = one
        return self.body_of(Writer([106]), one)

    def add_objects(self, several):
        message = Writer([131]).put("h", len(several))
        for one in several:
            self.objects[tuple(one["id"])] = one
            self.body_of(message, one)
        return message

    def remove_object(self, identity):
        self.objects.pop(tuple(identity), None)
        return Writer([107]).identity(identity)

    def change_object(self, identity, values):
        if tuple(identity) in self.objects:
            self.objects[tuple(identity)].setdefault("properties", {}).update(values)
        return self.properties(Writer([109]).put("B", 0).identity(identity), values)

    def move_object(self, identity, position, speed=5):
        if tuple(identity) in self.objects:
            self.objects[tuple(identity)]["position"] = position
        return Writer([126]).identity(identity).destination(position, 0, speed, 1)

    def add_rows(self, identity, record, rows, start=0, holder=SCENE_OBJECT):
        names = [name for name, _ in self.data["records"]]
        index = names.index(record)
        message = Writer([116]).put("B", holder).identity(identity).put("hhh", index, start, len(rows))
        for row in rows:
            for kind, value in zip(self.data["records"][index][1], row, strict=True):
                put_value(message, kind, value)
        return message

    def create_view(self, number, capacity):
        return Writer([110]).put("Hhh", number, capacity, 0)

    def add_item(self, view, place, values):
        return self.properties(Writer([113]).put("hhi", view, place, 0), values)


def custom(number, arguments):
    message = Writer([124]).put("h", len(arguments) + 1).argument(("word", number))
    for argument in arguments:
        message.argument(argument)
    return message
