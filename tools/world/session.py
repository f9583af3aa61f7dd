"""One client's connection: its frames, the login and the way into a scene. All else goes to the features."""
import asyncio
import pathlib
import struct
import time
import traceback

import feature
import quicklz
import wire
import worldtime
from wire import Reader, Writer
from world import custom

LOGIN, CREATE_ROLE, DELETE_ROLE, CHOOSE_ROLE, READY, CUSTOM = 1, 2, 3, 4, 6, 7

SERVER_READY, CLIENT_LEAVES_ROLE, SYSTEM_INFO = 212, 360, 1  # custom messages
REPORTS = {11, 361, 404, 405, 406, 998, 1000, (880, 13)}  # custom messages that want no answer, or only with that first value

INVALID_LOGIN_STRING, KICK_OUT, NAME_EXISTS = 20130, 20116, 21110

# Large messages of these kinds travel compressed, under a number of their own.
COMPRESSED = {106: 201, 116: 202, 113: 203, 124: 204, 127: 205, 130: 206, 131: 207}
LARGE = 512

CHOSEN, BACK, TRAVELLED = range(3)  # how a role came into its scene; it is back after a lost connection


def described(error):
    """An error, with the last line of ours that led to it."""
    ours = pathlib.Path(__file__).parent
    line = [line for line in traceback.extract_tb(error.__traceback__) if ours in pathlib.Path(line.filename).parents][-1]
    return f"{error!r} in {line.filename}:{line.lineno}, {line.name}: {line.line}"


class Session:
    def __init__(self, server, reader, writer):
        self.server, self.reader, self.writer = server, reader, writer
        self.silent = False  # reads and answers nothing
        self.delay = 0
        self.serial = 1
        self.account = None
        self.waiting = None  # its login, since the server was full
        self.entered = False  # it has a role in the world
        self.sees_scene = False  # and has been shown the others there
        self.visits = 0  # to any scene
        self.arrival = None  # CHOSEN, BACK or TRAVELLED
        self.handled = ""  # the message, for whoever reads of a fault
        self.world, self.tell = server.world, server.tell

    @property
    def role(self):
        return self.world.role

    @property
    def rguid(self):
        """By which players know the role."""
        return self.role["properties"]["RGuid"]

    async def run(self):
        self.tell("connected")
        try:
            if self.server.keys["cipher"]:
                await self.read_token()
            while True:
                message = await self.read_message()
                if self.delay:
                    await asyncio.sleep(self.delay)
                if not self.silent:
                    self.handle(message)
        except (asyncio.IncompleteReadError, ConnectionError):
            self.tell("closed")
        except asyncio.CancelledError:
            pass  # the server ends
        finally:
            self.writer.close()
            self.leave()

    async def read_token(self):
        """The first frame of an enciphered connection names the key that the client uses."""
        size = struct.unpack("<i", await self.reader.readexactly(4))[0]
        frame = await self.reader.readexactly(size)
        mask = self.server.keys["token_mask"].to_bytes(4, "little")
        token = bytes(byte ^ mask[i % 4] for i, byte in enumerate(frame[:-2])).decode("ascii", "replace")
        if frame[-2:] != b"\xdd\xdd" or token != self.server.keys["token"]:
            self.tell("bad token")
            raise ConnectionError
        self.tell("token")

    async def read_message(self):
        keys = self.server.keys
        payload = await self.reader.readexactly(struct.unpack("<i", await self.reader.readexactly(4))[0])
        if keys["cipher"]:
            payload = wire.cipher(bytes.fromhex(keys["key"]), payload[:4], payload[4:])
        if not keys["check"]:
            return payload
        if payload[3] != ord(keys["check_table"][sum(payload[:3]) % len(keys["check_table"])]):
            self.tell("bad check number")
            raise ConnectionError
        return payload[4:]

    def frame(self, message):
        payload = bytes(message)
        if len(payload) >= LARGE and payload[0] in COMPRESSED:
            payload = bytes([COMPRESSED[payload[0]]]) + quicklz.stream(1, payload[1:])
        self.serial = (self.serial * 1103515245 + 12345) & 0xFFFFFFFF
        return wire.server_frame(bytes.fromhex(self.server.keys["key"]), self.serial, payload)

    def send(self, *messages):
        for message in messages:
            frame = self.frame(message)
            if bytes(message)[0] != self.server.cut:
                self.send_raw(frame)
                continue
            self.server.cut = None
            self.send_raw(frame[:len(frame) // 2])
            self.writer.close()

    def send_to_others(self, *messages):
        """To the clients of the other players in its scene."""
        for other in self.server.sessions:
            if other.sees_scene and other.world is not self.world and other.world.scene_id == self.world.scene_id:
                other.send(*messages)

    def send_to_all(self, *messages):
        self.send(*messages)
        self.send_to_others(*messages)

    def send_custom(self, number, *values):
        """The values are as Writer.argument takes them."""
        self.send(custom(number, values))

    def inform(self, message, *values):
        """Tells the player something: a message of func_message.xml, or else the text of this key with the values in it."""
        self.send_custom(SYSTEM_INFO, message, *map(str, values))

    def change_role(self, **properties):
        """For what only its own client needs to know."""
        self.send(self.world.change_object(self.role["id"], properties))

    def change_for_all(self, id, **properties):
        """For what the others in its scene see too."""
        self.send_to_all(self.world.change_object(id, properties))

    def later(self, seconds, function, *arguments):
        """Calls function(session, *arguments) after so many seconds, with the connection that the player has by then or gets next."""
        worldtime.after(seconds, self.server.reach, self.world, function, *arguments)

    def repeat(self, seconds, function, *arguments):
        """Calls it now and every so many seconds while the role stays in this scene."""
        visit = self.visits

        def turn(session):
            if session is self and self.visits == visit:
                self.later(seconds, turn)  # first: a fault ends only this turn
                function(self, *arguments)

        turn(self)

    def send_raw(self, data):
        if not self.writer.is_closing():
            self.writer.write(data)

    def handle(self, message):
        number, body = message[0], Reader(message[1:])
        self.handled = f"message {number}"
        own = {LOGIN: self.login, CREATE_ROLE: self.create_role, DELETE_ROLE: self.delete_role,
               CHOOSE_ROLE: self.choose_role, READY: self.ready, CUSTOM: self.custom}
        try:
            if number in own:
                own[number](body)
            elif number in feature.requests and self.entered:
                feature.requests[number](self, body)
            else:
                self.tell("message", id=number)
        except Exception as error:  # the tester's to see; the server goes on
            self.tell("fault", text=f"{self.handled}: {described(error)}")

    def login(self, body):
        if self.server.position > 0 or self.waiting:
            self.send(Writer([139]).put("iii", 0, self.server.position, 0))
        if self.server.position > 0:
            self.waiting = body
            return
        self.waiting = None
        body.take("i")
        account, second, third = body.text(), body.text(), body.text()
        coming_back = second == "password"  # a client that was here before shows the string it was given
        self.tell("login", account=account, again=coming_back)
        if coming_back and third != self.server.login_strings.get(account):
            self.refuse(INVALID_LOGIN_STRING)
            return
        for other in self.server.sessions:
            if other.account == account:  # on another phone, or on a connection that was lost
                other.leave()
                other.refuse(KICK_OUT)
                other.silent = True  # what it has asked meanwhile counts no more
        self.account = account
        if not coming_back:
            login_string = self.server.login_strings.setdefault(account, f"pass-{account}")
            self.send(Writer([146]).text(login_string).text(account))
        if coming_back and account in self.server.playing:
            self.enter(BACK)
        else:
            self.send_roles()

    def refuse(self, code):
        self.send(Writer([136]).put("i", code))

    def send_roles(self):
        roles = self.server.roles_of(self.account)
        message = Writer([101]).put("9i", 1, 0, *time.localtime()[:6], len(roles))
        for index, (name, role) in enumerate(roles.items()):
            message.put("ii", index, 0).text(name).text(role["parameter"]).put("idq", 0, 0.0, 0)
        self.send(message)

    def create_role(self, body):
        _, temporary, name = body.take("i"), body.take("B"), body.text()
        self.tell("create role", name=name, temporary=temporary)
        if self.server.has_role(name):
            self.refuse(NAME_EXISTS)
            return
        made = {"parameter": f"PlayerTemp,{temporary}"} if temporary else {"choices": [body.argument() for _ in range(body.take("H"))]}
        self.server.kept.add_role(self.account, name or "Guide", **made)
        self.send_roles()

    def delete_role(self, body):
        name = body.text()
        self.tell("delete role", name=name)
        self.server.kept.delete_role(self.account, name)
        if world := self.server.worlds.pop((self.account, name), None):
            self.world = world
            self.announce("deleted")
        self.send_roles()

    def choose_role(self, body):
        name = body.text()
        self.tell("choose role", name=name)
        self.server.playing[self.account] = name
        self.enter(CHOSEN)

    def enter(self, arrival):
        name = self.server.playing[self.account]
        self.world, self.entered = self.server.world_for(self, name), True
        if not self.role:
            self.world.start_role(name)
            if choices := self.server.roles_of(self.account).get(name, {}).get("choices"):
                self.announce("created", *choices)
        self.send(self.world.property_table(), self.world.record_table())
        self.enter_scene(arrival)

    def leave(self):
        """The role is no longer played on this connection."""
        if self.entered:
            self.entered = False
            self.leave_scene()

    def leave_scene(self):
        self.announce("leaving")
        self.sees_scene = False
        if self.world.role_id in self.world.objects:
            self.send_to_others(self.world.remove_object(self.world.role_id))

    def change_scene(self, scene_id, position=None):
        self.leave_scene()
        self.world.way_back = None
        if position is None:
            self.role["orient"] = 0  # into the scene, wherever the way to it led
        self.world.put_role(scene_id, position)
        self.send(Writer([105]))
        self.enter_scene(TRAVELLED)

    def visit_scene(self, scene_id):
        """Goes to a dungeon or a battle, from which end_visit leads back."""
        way_back = self.world.way_back = self.world.way_back or (self.world.scene_id, self.role["position"])
        self.change_scene(scene_id)  # which forgets the way back
        self.world.way_back = way_back

    def end_visit(self):
        if self.world.way_back:
            self.change_scene(*self.world.way_back)

    def enter_scene(self, arrival):
        world, self.arrival = self.world, arrival
        self.sees_scene = False
        self.visits += 1
        self.announce("entering")
        self.send_to_others(world.add_object(self.role), *world.show_records(self.role))
        self.send(world.entry_scene(), *world.show_objects([self.role]))
        self.announce("entered")
        self.send(*world.show_views())

    def ready(self, _):
        """The others come only now: a client makes no units for them while its level loads."""
        self.tell("ready")
        if not self.entered:
            return  # it has left meanwhile
        self.sees_scene = True
        others = [one for one in self.world.objects.values() if one is not self.role]
        self.send(*self.world.show_objects(others), custom(SERVER_READY, []))
        self.announce("ready")
        while self.world.overdue:
            function, arguments = self.world.overdue.pop(0)
            function(self, *arguments)

    def announce(self, event, *values):
        for listener in feature.listeners[event]:
            listener(self, *values)

    def custom(self, body):
        count = body.take("h")
        number, *values = [body.argument() for _ in range(count)]
        self.handled = f"the custom message {number} ({', '.join(map(str, values))})"
        self.tell("custom", id=number, arguments=values)
        if number == CLIENT_LEAVES_ROLE and self.entered:
            del self.server.playing[self.account]
            self.leave()
            self.send_roles()
        if not self.entered:
            return  # what a client still says of a role that has left
        if values and (number, values[0]) in feature.answers:
            feature.answers[number, values[0]](self, *values[1:])
        elif (number, None) in feature.answers:
            feature.answers[number, None](self, *values)
        else:
            self.unanswered(number, *values[:1])

    def unanswered(self, number, *first):
        """Most likely a slip, of which the server speaks once."""
        one = (number, *first) if any(number == known for known, _ in feature.answers) else number
        if one not in REPORTS | self.server.unanswered:
            self.server.unanswered.add(one)
            self.tell("unanswered", text=f"nobody answers {self.handled}")
