"""What sounds are made of. An instrument turns a pitch in hertz and a length in seconds into samples."""
import numpy

RATE = 44100
chance = numpy.random.default_rng(7)


def tune_up():
    """Before each sound, or it would depend on which were played before it."""
    global chance
    chance = numpy.random.default_rng(7)


def times(seconds):
    return numpy.arange(max(1, int(seconds * RATE))) / RATE


def noise(count):
    return chance.uniform(-1, 1, count)


def band(samples, low, high):
    """Only what lies between two pitches."""
    spectrum = numpy.fft.rfft(samples)
    pitch = numpy.fft.rfftfreq(len(samples), 1 / RATE)
    spectrum *= 1 / (1 + (low / numpy.maximum(pitch, 1)) ** 4) / (1 + (pitch / high) ** 4)
    return numpy.fft.irfft(spectrum, len(samples))


def partials(pitch, seconds, parts):
    """Tones above each other, each with its share of the pitch, its strength and its decay."""
    t = times(seconds)
    return sum(strength * numpy.sin(2 * numpy.pi * pitch * share * t) * numpy.exp(-decay * t)
               for share, strength, decay in parts if pitch * share < RATE / 2)


def pluck(pitch, seconds):
    """A string that is plucked: a short noise that goes round and grows softer."""
    period = RATE / pitch
    string = band(noise(int(period)), 60, 5200)
    rounds = []
    for _ in range(int((seconds + 1.2) * pitch) + 1):
        rounds.append(string)
        string = (string + numpy.roll(string, 1)) * 0.498
    samples = numpy.concatenate(rounds)
    went = int(period) + 0.5  # growing softer costs half a sample a round
    at = numpy.arange(int(len(samples) * period / went)) * went / period
    return numpy.interp(at, numpy.arange(len(samples)), samples) * 2.6


def flute(pitch, seconds):
    t = times(seconds + 0.12)
    sway = numpy.cumsum(1 + 0.006 * numpy.sin(2 * numpy.pi * 5 * t) * numpy.clip(t * 3 - 0.6, 0, 1)) / RATE
    tone = sum(strength * numpy.sin(2 * numpy.pi * pitch * number * sway)
               for number, strength in ((1, 1), (2, 0.32), (3, 0.14), (4, 0.05)))
    breath = band(noise(len(t)), pitch, pitch * 3) * 0.5
    return (tone + breath * 0.35) * numpy.clip(t / 0.06, 0, 1) * numpy.clip((seconds + 0.12 - t) / 0.12, 0, 1) * 0.55


def strings(pitch, seconds):
    """Low bowed strings, a few that are not quite together."""
    t = times(seconds + 0.08)
    saws = sum(2 * ((pitch * off * t) % 1) - 1 for off in (0.996, 1, 1.005))
    return band(saws, 60, 1500) * numpy.clip(t / 0.03, 0, 1) * numpy.clip((seconds + 0.08 - t) / 0.08, 0, 1) * 0.3


def horn(pitch, seconds):
    t = times(seconds + 0.1)
    swell = numpy.clip(t / 0.09, 0, 1) * numpy.clip((seconds + 0.1 - t) / 0.1, 0, 1)
    return sum(numpy.sin(2 * numpy.pi * pitch * n * t) * swell ** (n * 0.6) / n for n in range(1, 9)) * 0.4


def bell(pitch, seconds):
    return partials(pitch, seconds + 1.3, ((1, 0.7, 2.6), (2.01, 0.35, 4), (2.76, 0.22, 6), (5.4, 0.1, 11)))


def gong(pitch, seconds):
    return partials(pitch, seconds + 1.8,
                    ((1, 0.6, 1.5), (1.02, 0.4, 1.6), (1.48, 0.4, 2.4), (2.1, 0.3, 3), (2.9, 0.2, 4),
                     (4.2, 0.1, 6)))


def drum(pitch, seconds):
    t = times(0.5)
    fall = numpy.cumsum(pitch * (1 + 1.6 * numpy.exp(-38 * t))) / RATE
    skin = band(noise(len(t)), 150, 2400) * numpy.exp(-60 * t) * 0.8
    return numpy.sin(2 * numpy.pi * fall) * numpy.exp(-9 * t) + skin


def wood(pitch, seconds):
    return partials(pitch, 0.12, ((1, 0.7, 55), (2.6, 0.3, 90)))


def metal(pitch, seconds):
    clang = partials(pitch, 0.7, ((1, 0.5, 9), (1.52, 0.4, 11), (2.31, 0.4, 12), (3.77, 0.3, 15), (5.13, 0.2, 20)))
    clang[:1500] += band(noise(1500), 2000, 9000) * numpy.linspace(1, 0, 1500)
    return clang * 0.7


def cymbal(pitch, seconds):
    t = times(1.4)
    return band(noise(len(t)), 4000, 12000) * numpy.exp(-3.5 * t) * 1.2


def blow(pitch, seconds):
    """Something heavy meets something soft."""
    t = times(0.35)
    return drum(pitch, seconds)[:len(t)] * 0.9 + band(noise(len(t)), 80, 900) * numpy.exp(-22 * t) * 2


def hiss(pitch, seconds):
    """An arrow, or a rush of air."""
    t = times(seconds)
    share = t / t[-1] if len(t) > 1 else t
    return band(noise(len(t)), pitch, pitch * 4) * numpy.sin(numpy.pi * share) ** 2 * 1.5


def swell(pitch, seconds):
    return hiss(pitch, seconds * 2)[:len(times(seconds))]


def fade(pitch, seconds):
    return swell(pitch, seconds)[::-1]


def cry(pitch, seconds):
    """A tone that falls, with the ring of a throat."""
    t = times(seconds)
    way = numpy.cumsum(pitch * (1.25 - 0.6 * t / seconds)) / RATE
    throat = 2 * (way % 1) - 1
    return (band(throat, 500, 1100) * 1.2 + band(throat, 100, 500)) * numpy.sin(numpy.pi * (t / seconds) ** 0.6) * 0.7
