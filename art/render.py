#!/usr/bin/python3
"""Renders all pictures into a folder:  render.py OUT

A picture is drawn once for all checkouts of this machine: its SVG text names it in the cache."""
import concurrent.futures
import hashlib
import itertools
import os
import pathlib
import subprocess
import sys
import threading

import fonts
import pictures

CACHE = pathlib.Path(os.environ.get('XDG_CACHE_HOME', pathlib.Path.home() / '.cache')) / 'inkstone'


def place(out, name):
    return out / name.removeprefix('res/')  # the folder itself


def draw(out, name, svg):
    """Returns what is wrong, or nothing."""
    drawn = CACHE / f'{hashlib.sha1(svg.encode()).hexdigest()}.png'
    if not drawn.exists():
        part = drawn.with_suffix(f'.{os.getpid()}-{threading.get_ident()}')
        done = subprocess.run(['nice', 'rsvg-convert', '-o', part], input=svg.encode(), capture_output=True)
        if done.returncode:
            return f'{name}: {done.stderr.decode().strip()}'
        part.rename(drawn)
    picture = place(out, name)
    picture.parent.mkdir(parents=True, exist_ok=True)
    picture.unlink(missing_ok=True)
    try:
        os.link(drawn, picture)
    except OSError:  # another disk
        picture.write_bytes(drawn.read_bytes())


def main():
    CACHE.mkdir(parents=True, exist_ok=True)
    out = pathlib.Path(sys.argv[1])
    jobs = list(itertools.chain(pictures.every(), fonts.every(out)))
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as workers:
        troubles = [t for t in workers.map(lambda job: draw(out, *job), jobs) if t]
    wanted = {place(out, name) for name, _ in jobs}
    for left in set(out.rglob('*.png')) - wanted:  # its row is gone
        left.unlink()
    if troubles:
        sys.exit('\n'.join(troubles))


if __name__ == '__main__':
    main()
