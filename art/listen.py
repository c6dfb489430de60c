#!/usr/bin/python3
"""Listens to the sounds in a folder, as nobody else does when the build runs: listen.py FOLDER

Are they as loud as wanted? Does nothing end with a click? Does a tune play for a minute and repeat without a seam?"""
import concurrent.futures
import io
import pathlib
import re
import subprocess
import sys
import wave

import numpy

import instruments
import sounds

FOLDER = pathlib.Path(sys.argv[1])


def heard(name):
    file = FOLDER / name.removeprefix('res/')
    data = file.read_bytes()
    if file.suffix == '.mp3':
        data = subprocess.run(['lame', '--silent', '--decode', str(file), '-'], capture_output=True, check=True).stdout
    with wave.open(io.BytesIO(data)) as samples:
        frames = numpy.frombuffer(data[44:], '<i2').reshape(-1, samples.getnchannels())
    return frames / 32768


def effect(row):
    samples = heard(row['name'])
    wanted, found = sounds.EFFECTS + float(row['louder']), sounds.loudness(samples, 0.2)
    if abs(found - wanted) > 2.5:
        yield f'{row["name"]}: {found:.1f} dB instead of {wanted:.1f}'
    if abs(len(samples) / instruments.RATE - float(row['seconds'])) > 0.1:
        yield f'{row["name"]}: {len(samples) / instruments.RATE:.2f} s instead of {row["seconds"]}'
    if numpy.abs(samples[-40:]).max() > 0.03:
        yield f'{row["name"]}: ends with a click'


def tune(path):
    text = path.read_text()
    name = re.search(r'^# (\S+):', text).group(1)
    samples = heard(name)
    if abs(sounds.loudness(samples, 4) - sounds.TUNES) > 2:
        yield f'{name}: {sounds.loudness(samples, 4):.1f} dB instead of {sounds.TUNES}'
    if re.search('^loop', text, re.M):
        if len(samples) < 60 * instruments.RATE:
            yield f'{name}: repeats after {len(samples) / instruments.RATE:.0f} s'
        # What one hears around the seam: the end, and the start behind it.
        around = numpy.concatenate([samples[-2000:], samples[:2000]])
        power = (around.reshape(4, 1000, -1) ** 2).mean((1, 2))
        if power[1] < power[0] / 20 or numpy.abs(samples[0] - samples[-1]).max() > 0.1:
            yield f'{name}: one hears where it begins again'


def main():
    with concurrent.futures.ThreadPoolExecutor() as workers:
        found = [*workers.map(lambda row: list(effect(row)), sounds.effects()),
                 *workers.map(lambda path: list(tune(path)), (sounds.HERE / 'tunes').glob('*.tune'))]
    sys.exit('\n'.join(trouble for troubles in found for trouble in troubles) or 0)


if __name__ == '__main__':
    main()
