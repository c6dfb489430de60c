#!/usr/bin/python3
"""Plays all sounds and tunes into a folder:  sounds.py OUT

A score is written in digits: 1 to 7 are the steps of the key, 0 is a rest; ' and , raise and lower by an octave,
_ halves a beat, - adds one, and | is only for the eye. All sounds are equally loud, save for what the list adds."""
import concurrent.futures
import csv
import hashlib
import io
import os
import pathlib
import re
import subprocess
import sys
import wave

import numpy

import instruments

HERE = pathlib.Path(__file__).parent
CACHE = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'inkstone'
STEPS = {'1': 0, '2': 2, '3': 4, '4': 5, '5': 7, '6': 9, '7': 11}
TUNES, EFFECTS = -22, -17  # how loud, in decibels: music lies under what happens
NOTE = re.compile(r"([0-7])([',]*)(_*)")


def notes(score, key):
    """The pitch of each note (none for a rest) and its length in beats."""
    found = []
    for word in score.replace('|', ' ').split():
        if word == '-':
            found[-1][1] += 1
            continue
        for digit, octaves, halves in NOTE.findall(word):
            semitones = STEPS.get(digit, 0) + 12 * (octaves.count("'") - octaves.count(','))
            found.append([key * 2 ** (semitones / 12) if digit != '0' else None, 0.5 ** len(halves)])
    return found


def mix(onto, samples, at):
    end = min(len(onto), at + len(samples))
    onto[at:end] += samples[:end - at]


def perform(line, beat, key, seconds):
    """One line of a score: INSTRUMENT VOLUME NOTES."""
    name, volume, score = line.split(None, 2)
    instrument = getattr(instruments, name)
    track = numpy.zeros(int(seconds * instruments.RATE))
    at = 0
    for pitch, beats in notes(score, key):
        if pitch:
            mix(track, instrument(pitch, beats * beat) * float(volume), int(at * instruments.RATE))
        at += beats * beat
    return track


def room(samples, seconds, share, loops=False):
    """The hall in which it is played, different for each ear. What loops begins in the echo of its end."""
    ears = []
    for _ in range(2):
        t = instruments.times(seconds)
        hall = instruments.noise(len(t)) * numpy.exp(-6 * t / seconds) / 30
        size = len(samples) + (0 if loops else len(hall))
        far = numpy.fft.irfft(numpy.fft.rfft(samples, size) * numpy.fft.rfft(hall, size), size)
        ears.append(samples + far[:len(samples)] * share)
    return numpy.stack(ears, 1)


def ending(samples, seconds):
    """Nothing stops with a click."""
    last = min(len(samples), int(seconds * instruments.RATE))
    samples[-last:] *= numpy.linspace(1, 0, last)[:, None]
    return samples


def loudness(samples, span):
    """Decibels of the loudest stretch of so many seconds, as ears hear them: they are a little dull for low tones."""
    pitch = numpy.fft.rfftfreq(len(samples), 1 / instruments.RATE)
    dull = pitch / numpy.hypot(pitch, 250)
    heard = numpy.fft.irfft(numpy.fft.rfft(samples, axis=0) * dull[:, None], len(samples), axis=0)
    count = int(span * instruments.RATE)
    power = numpy.concatenate([numpy.zeros(1), (heard ** 2).mean(1), numpy.zeros(count)]).cumsum()
    return 10 * numpy.log10((power[count:] - power[:-count]).max() / count + 1e-12)


def levelled(samples, span, decibels):
    """As loud as wanted. A peak too high is bent, not cut."""
    samples = samples * 10 ** ((decibels - loudness(samples, span)) / 20)
    knee = 0.6
    over = numpy.maximum(numpy.abs(samples) - knee, 0)
    return numpy.sign(samples) * (numpy.minimum(numpy.abs(samples), knee) +
                                  (0.9 - knee) * numpy.tanh(over / (0.9 - knee)))


def tune(text):
    """A tune's sections in the order that its last line names: "play" once, or "loop" without a seam."""
    head, *sections, order = re.split(r'^(?=\[|play|loop)', text, flags=re.M)
    settings = dict(line.split() for line in head.splitlines() if line and not line.startswith('#'))
    beat, key = 60 / float(settings['tempo']), float(settings['key'])
    parts = {}
    for section in sections:
        name, *lines = section.strip().splitlines()
        seconds = max(sum(beats for _, beats in notes(line.split(None, 2)[2], key)) for line in lines) * beat
        parts[name.strip('[]')] = seconds, lines
    how, *names = order.split()
    length, ring = int(sum(parts[name][0] for name in names) * instruments.RATE), 2
    whole = numpy.zeros(length + ring * instruments.RATE)
    at = 0
    for name in names:
        seconds, lines = parts[name]
        for line in lines:
            mix(whole, perform(line, beat, key, seconds + ring), int(at * instruments.RATE))
        at += seconds
    if how == 'loop':
        mix(whole, whole[length:].copy(), 0)  # the last notes ring on into the first
        return room(whole[:length], 1.6, 0.8, loops=True)
    return ending(room(whole[:length], 1.6, 0.8), 0.6)


def effect(seconds, score):
    samples = numpy.zeros(int(seconds * instruments.RATE))
    for line in score.split(';'):
        tempo, line = line.split(None, 1)
        samples += perform(line, 60 / float(tempo), 261.63, seconds)
    return ending(room(samples, 0.5, 0.35), min(0.15, seconds / 4))


def effects():
    with open(HERE / 'sounds.tsv', newline='') as table:
        return list(csv.DictReader(table, delimiter='\t', quoting=csv.QUOTE_NONE))


def jobs():
    """The name of each sound, what it is made from, and how."""
    for path in sorted((HERE / 'tunes').glob('*.tune')):
        text = path.read_text()
        name = re.search(r'^# (\S+):', text).group(1)
        yield name, text, lambda text=text: levelled(tune(text), 4, TUNES)
    for row in effects():
        yield row['name'], row['seconds'] + row['louder'] + row['score'], lambda row=row: levelled(
            effect(float(row['seconds']), row['score']), 0.2, EFFECTS + float(row['louder']))


def play(name, made_from, make):
    code = (HERE / 'instruments.py').read_text() + pathlib.Path(__file__).read_text()
    suffix = pathlib.Path(name).suffix
    played = CACHE / (hashlib.sha1((code + made_from).encode()).hexdigest() + suffix)
    if not played.exists():
        instruments.tune_up()
        data = (make() * 32767).astype('<i2').tobytes()
        part = played.with_suffix(f'.{os.getpid()}{suffix}')
        wav = io.BytesIO()
        with wave.open(wav, 'wb') as file:
            file.setparams((2, 2, instruments.RATE, 0, 'NONE', ''))
            file.writeframes(data)
        if suffix == '.wav':
            part.write_bytes(wav.getvalue())
        else:
            subprocess.run(['lame', '--silent', '-V', '5', '-', str(part)], input=wav.getvalue(), check=True)
        part.rename(played)
    out = pathlib.Path(sys.argv[1]) / name.removeprefix('res/')  # the folder itself
    out.parent.mkdir(parents=True, exist_ok=True)
    out.write_bytes(played.read_bytes())


def job(number):
    play(*list(jobs())[number])


def main():
    CACHE.mkdir(parents=True, exist_ok=True)
    at_once = int(os.environ.get('CMAKE_BUILD_PARALLEL_LEVEL') or os.cpu_count())
    with concurrent.futures.ProcessPoolExecutor(at_once) as workers:
        list(workers.map(job, range(len(list(jobs())))))


if __name__ == '__main__':
    main()
