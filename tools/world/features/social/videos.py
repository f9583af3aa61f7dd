"""The videos that players have put on the web, with pictures that the web side draws."""
import json
import struct
import zlib

from feature import answer, service
from features.social.chat import find_player

VIDEOS = 895
SHOWN = {"Mika": [("Foxes at dusk", 128), ("How to fish", 41)], "Taro": [("Our wedding", 300)]}  # titles and likes
SIZE = 16, 9


@answer(VIDEOS)
def list_videos(session, rguid):
    web, name = f"{session.server.web.address}/videos", find_player(session, "RGuid", rguid)["Name"]
    videos = [{"video_id": title, "cover": f"{web}/{likes * 40503 % 2**24:06x}.png", "download_url": f"{web}/{number}.mp4",
               "like_count": likes} for number, (title, likes) in enumerate(SHOWN.get(name, []))]
    user = {"nickname": name, "avatar": f"{web}/607080.png"}
    session.send_custom(VIDEOS, ("int64", rguid), json.dumps({"user_info": user, "video_list": videos}))


@service("/videos")
def picture(request):
    """COLOUR.png, all of that colour."""
    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))

    width, height = SIZE
    pixels = (b"\0" + bytes.fromhex(request.path[-10:-4]) * width) * height
    return b"\x89PNG\r\n\x1a\n" + b"".join([chunk(b"IHDR", struct.pack(">2I5B", width, height, 8, 2, 0, 0, 0)),
                                            chunk(b"IDAT", zlib.compress(pixels)), chunk(b"IEND", b"")])
