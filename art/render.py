#!/usr/bin/python3
"""Renders all pictures into a folder:  render.py OUT

SVG lengths are points; a file tells how many pixels make one, so that the game shows it in its size. Most have two.
A picture is drawn once for all checkouts of this machine: its SVG text names it in the cache."""
import concurrent.futures
import hashlib
import itertools
import os
import pathlib
import struct
import subprocess
import sys
import threading
import zlib

import fonts
import pictures

CACHE = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'inkstone'


def place(out, name):
    return out / name.removeprefix('res/')  # the folder itself


def dense(png):
    """Notes right behind the picture's size that 144 pixels make an inch: two a point."""
    note = b'pHYs' + struct.pack('>IIB', 5669, 5669, 1)
    return png[:33] + struct.pack('>I', 9) + note + struct.pack('>I', zlib.crc32(note)) + png[33:]


def draw(out, name, svg):
    """Returns what is wrong, or nothing."""
    density = pictures.density(name, svg)
    drawn = CACHE / f'{hashlib.sha1(svg.encode()).hexdigest()}-{density}.png'
    if not drawn.exists():
        part = drawn.with_suffix(f'.{os.getpid()}-{threading.get_ident()}')
        done = subprocess.run(['nice', 'rsvg-convert', '-z', str(density)], input=svg.encode(), capture_output=True)
        if done.returncode:
            return f'{name}: {done.stderr.decode().strip()}'
        part.write_bytes(dense(done.stdout) if density == 2 else done.stdout)
        part.rename(drawn)
    picture = place(out, name)
    picture.parent.mkdir(parents=True, exist_ok=True)
    picture.unlink(missing_ok=True)
    try:
        os.link(drawn, picture)
    except OSError:  # another disk
        picture.write_bytes(drawn.read_bytes())


def counted(results, total):
    """Tells whoever waits in a terminal how far it is: the first time takes minutes."""
    for place, result in enumerate(results, 1):
        if sys.stdout.isatty() and (place % 20 == 0 or place == total):
            print(f'\rDrawing the pictures: {place} of {total}', end='' if place < total else '\n', flush=True)
        yield result


def main():
    CACHE.mkdir(parents=True, exist_ok=True)
    out = pathlib.Path(sys.argv[1])
    jobs = list(itertools.chain(pictures.every(), fonts.every(out)))
    at_once = int(os.environ.get('CMAKE_BUILD_PARALLEL_LEVEL') or os.cpu_count())
    with concurrent.futures.ThreadPoolExecutor(at_once) as workers:
        drawn = workers.map(lambda job: draw(out, *job), jobs)
        troubles = [trouble for trouble in counted(drawn, len(jobs)) if trouble]
    wanted = {place(out, name) for name, _ in jobs}
    for left in set(out.rglob('*.png')) - wanted:  # its row is gone
        left.unlink()
    if troubles:
        sys.exit('\n'.join(troubles))


if __name__ == '__main__':
    main()
