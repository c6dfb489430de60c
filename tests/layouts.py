"""Names the layouts that no stop of the tour, no page of the gallery and no test has opened.

The client's tests write down what they have shown; run them all before.
"""
import pathlib
import re
import sys

build = pathlib.Path(sys.argv[1])
seen = {name for shard in (build / "layouts seen").glob("*.txt") for name in shard.read_text().split()}
unseen = [
    str(layout.relative_to(build / "root/scripts"))
    for layout in sorted((build / "root/scripts").rglob("*.layout"))
    if re.search(r"function\s+(\w+)", layout.read_text()).group(1) not in seen
]
for layout in unseen:
    print(f"{layout}: nothing opens it; a line in gallery/stops shows it to every test run")
sys.exit(1 if unseen else 0)
