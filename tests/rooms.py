"""Names the includes that break the order of the rooms in ARCHITECTURE.md.

A room uses only those before it. A feature uses all but the last, and no other feature.
"""
import pathlib
import re
import sys

house = pathlib.Path(sys.argv[1])
table = re.findall(r"^\| `([\w/]+?)/?` \|.*\| (.*) \|$", (house / "ARCHITECTURE.md").read_text(), re.MULTILINE)
rooms = [room for room, _ in table if room.startswith(("engine", "client"))]


def room_of(path):
    parts = path.split("/")
    return "/".join(parts[:2]) if parts[0] == "client" or parts[:2] == ["engine", "base"] else parts[0]


def may_use(room):
    if room in rooms:
        return rooms[: rooms.index(room) + 1]
    last = re.findall(r"`(client/\w+)`", dict(table).get(room, ""))  # the test server's
    return [*rooms[: rooms.index(last[0]) + 1 if last else -1], room]


wrong = [
    f"{file.relative_to(house)} must not include {header}"
    for folder in ("engine", "client/*", "testserver")
    for file in sorted(house.glob(f"{folder}/**/*"))
    if file.suffix in (".h", ".cpp")
    for header in re.findall(r'#include "((?:engine|client|testserver|gallery)/[^"]+)"', file.read_text())
    if room_of(header) not in may_use(room_of(str(file.relative_to(house))))
]
print("\n".join(wrong))
sys.exit(1 if wrong or len(rooms) < 10 else 0)
