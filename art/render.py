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


def draw(name, svg):
    """Returns what is wrong, or nothing."""
    drawn = CACHE / f'{hashlib.sha1(svg.encode()).hexdigest()}.png'
    if not drawn.exists():
        part = drawn.with_suffix(f'.{os.getpid()}-{threading.get_ident()}')
        done = subprocess.run(['nice', 'rsvg-convert', '-o', part], input=svg.encode(), capture_output=True)
        if done.returncode:
            return f'{name}: {done.stderr.decode().strip()}'
        part.rename(drawn)
    out = pathlib.Path(sys.argv[1]) / name.removeprefix('res/')  # the folder itself
    out.parent.mkdir(parents=True, exist_ok=True)
    out.unlink(missing_ok=True)
    try:
        os.link(drawn, out)
    except OSError:  # another disk
        out.write_bytes(drawn.read_bytes())


def main():
    CACHE.mkdir(parents=True, exist_ok=True)
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as workers:
        troubles = [t for t in workers.map(lambda job: draw(*job),
                                                   itertools.chain(pictures.every(), fonts.every(sys.argv[1]))) if t]
    if troubles:
        sys.exit('\n'.join(troubles))


if __name__ == '__main__':
    main()
