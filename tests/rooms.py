"""Names the includes of the client that break the order of the rooms in ARCHITECTURE.md.

A room uses only those before it, a feature all of them but the last, and no other feature.
"""
import pathlib
import re
import sys

client = pathlib.Path(sys.argv[1]) / "client"
rooms = re.findall(r"^\| `client/(\w+)`", (client.parent / "ARCHITECTURE.md").read_text(), re.MULTILINE)


def allowed(room, other):
    if other == room:
        return True
    if room in rooms:
        return other in rooms[: rooms.index(room)]
    return other in rooms[:-1]


wrong = [
    f"{file.relative_to(client.parent)} must not include {header}"
    for file in sorted(client.glob("*/**/*"))
    if file.suffix in (".h", ".cpp")
    for header, other in re.findall(r'#include "(client/(\w+)/[^"]+)"', file.read_text())
    if not allowed(file.relative_to(client).parts[0], other)
]
print("\n".join(wrong))
sys.exit(1 if wrong or len(rooms) < 2 else 0)
