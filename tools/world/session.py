"""One client's connection: what it sends, and what the server answers by itself."""
import asyncio
import struct
import time

import quicklz
import wire
from wire import Reader, Writer
from world import custom

LOGIN, CREATE_ROLE, DELETE_ROLE, CHOOSE_ROLE, READY, CUSTOM, MOVE, SPEECH = 1, 2, 3, 4, 6, 7, 8, 10

SERVER_HEART_BEAT, SERVER_READY, SERVER_TIME = 11, 212, 355
CLIENT_HEART_BEAT, CLIENT_LEAVES_ROLE, CLIENT_GET_TIME = 4, 360, 521

INVALID_LOGIN_STRING = 20130

# Large messages of these kinds travel compressed, under a number of their own.
COMPRESSED = {106: 201, 116: 202, 113: 203, 124: 204, 127: 205, 130: 206, 131: 207}
LARGE = 512

PLAYER = (1, 1)


class Session:
    def __init__(self, server, reader, writer):
        self.server, self.reader, self.writer = server, reader, writer
        self.silent = False  # reads and answers nothing
        self.delay = 0
        self.serial = 1
        self.account = None

    async def run(self):
        self.server.tell("connected")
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
            self.server.tell("closed")
        except asyncio.CancelledError:
            pass  # the server ends
        finally:
            self.writer.close()

    async def read_token(self):
        """The first frame of an enciphered connection names the key that the client uses."""
        size = struct.unpack("<i", await self.reader.readexactly(4))[0]
        frame = await self.reader.readexactly(size)
        mask = self.server.keys["token_mask"].to_bytes(4, "little")
        token = bytes(byte ^ mask[i % 4] for i, byte in enumerate(frame[:-2])).decode("ascii", "replace")
        if frame[-2:] != b"\xdd\xdd" or token != self.server.keys["token"]:
            self.server.tell("bad token")
            raise ConnectionError
        self.server.tell("token")

    async def read_message(self):
        keys = self.server.keys
        payload = await self.reader.readexactly(struct.unpack("<i", await self.reader.readexactly(4))[0])
        if keys["cipher"]:
            payload = wire.cipher(bytes.fromhex(keys["key"]), payload[:4], payload[4:])
        if not keys["check"]:
            return payload
        if payload[3] != ord(keys["check_table"][sum(payload[:3]) % len(keys["check_table"])]):
            self.server.tell("bad check number")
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

    def send_raw(self, data):
        if not self.writer.is_closing():
            self.writer.write(data)

    def handle(self, message):
        answer = {
            LOGIN: self.login, CREATE_ROLE: self.create_role, DELETE_ROLE: self.delete_role,
            CHOOSE_ROLE: self.choose_role, CUSTOM: self.custom, MOVE: self.move, SPEECH: self.speech,
        }.get(message[0])
        if not answer:
            self.server.tell("ready" if message[0] == READY else "message", id=message[0])
            return
        try:
            answer(Reader(message[1:]))
        except (struct.error, KeyError) as error:
            self.server.tell("fault", text=f"message {message.hex()}: {error!r}")

    def login(self, body):
        body.take("i")
        account, second, third = body.text(), body.text(), body.text()
        coming_back = second == "password"  # a client that was here before shows the string it was given
        self.server.tell("login", account=account, again=coming_back)
        if coming_back and third != self.server.login_strings.get(account):
            self.send(Writer([136]).put("i", INVALID_LOGIN_STRING))
            return
        self.account = account
        if not coming_back:
            login_string = self.server.login_strings.setdefault(account, f"pass-{account}")
            self.send(Writer([146]).text(login_string).text(account))
        if coming_back and account in self.server.playing:
            self.enter()  # where it was
        else:
            self.send_roles()

    def send_roles(self):
        roles = self.server.roles
        message = Writer([101]).put("9i", 1, 0, *time.localtime()[:6], len(roles))
        for index, (name, parameter) in enumerate(roles.items()):
            message.put("ii", index, 0).text(name).text(parameter).put("idq", 0, 0.0, 0)
        self.send(message)

    def create_role(self, body):
        _, temporary, name = body.take("i"), body.take("B"), body.text()
        self.server.tell("create role", name=name, temporary=temporary)
        self.server.roles[name or "Guide"] = f"PlayerTemp,{temporary}" if temporary else ""
        self.send_roles()

    def delete_role(self, body):
        name = body.text()
        self.server.tell("delete role", name=name)
        self.server.roles.pop(name, None)
        self.send_roles()

    def choose_role(self, body):
        name = body.text()
        self.server.tell("choose role", name=name)
        self.server.playing[self.account] = name
        self.enter()

    def enter(self):
        """Puts the role into the scene and shows it everything around it."""
        world = self.server.world
        world.add_player(PLAYER, self.server.playing[self.account])
        self.send(world.property_table(), world.record_table(), world.entry_scene(PLAYER))
        self.send(*world.show_objects([world.objects[PLAYER]]))
        self.send(*world.show_objects([one for identity, one in world.objects.items() if identity != PLAYER]))
        self.send(*world.show_views(), custom(SERVER_READY, []))

    def custom(self, body):
        count = body.take("h")
        number, *arguments = [body.argument() for _ in range(count)]
        if number == CLIENT_HEART_BEAT:
            self.send(custom(SERVER_HEART_BEAT, []))
        elif number == CLIENT_LEAVES_ROLE:
            self.server.playing.pop(self.account, None)
        elif number == CLIENT_GET_TIME:
            now, zone = time.time(), time.localtime().tm_gmtoff // 3600
            self.send(custom(SERVER_TIME, [("int64", int(now)), ("int64", int(now * 1000)), zone, 0]))
        self.server.tell("custom", id=number, arguments=arguments)

    def move(self, body):
        mode, count = body.take("B"), body.take("h")
        values = [body.take("f") for _ in range(count)]
        self.server.tell("move", mode=mode, values=values)
        if count >= 3:
            self.send(self.server.world.move_object(PLAYER, values[:3]))

    def speech(self, body):
        text = body.text()
        self.server.tell("speech", text=text)
        self.send(Writer([120]).identity(PLAYER).text0(text))
