"""What great skills look like. Each tells its own story in about a second; its blow lands in the middle, or several do from the
first quarter to the last."""
from math import cos, pi, sin

from effects import INK, around, bold_blade, dart, fade, hold, light, out, ring, spikes, star


def at(x, y, turn=0, wide=1, tall=None):
    return f'translate({x:.1f} {y:.1f})rotate({turn:.0f})scale({wide:.2f} {wide if tall is None else tall:.2f})'


def seen(opacity): return f'opacity="{max(0, min(1, opacity)):.2f}"'


def patch(path, fill, where='', opacity=1.0):
    return f'<path d="{path}" transform="{where}" fill="{fill}" {seen(opacity)}/>'


def shape(path, fill, where='', opacity=1.0, width=5):
    return (f'<path d="{path}" transform="{where}" fill="{fill}" stroke="{INK}" stroke-width="{width}" stroke-linejoin="round" '
            f'{seen(opacity)}/>')


def line(path, colour, width, opacity=1.0):
    return f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" {seen(opacity)}/>'


def dot(x, y, radius, colour, opacity=1.0):
    return f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{max(0, radius):.1f}" fill="{colour}" {seen(opacity)}/>'


def group(where, opacity, *shapes): return f'<g transform="{where}" {seen(opacity)}>{"".join(shapes)}</g>'
def each(count, draw): return ''.join(draw(n) for n in range(count))
def since(t, start, length=1.0): return min(1, max(0, (t - start) / length))
def leaving(t): return min(1, (1 - t) * 5)


def sparks(t, x, y, wide, high, count):
    return ''.join(star(x + cos(a) * wide * out(t), y + sin(a) * high * out(t) + 40 * t * t, 1.8 - t, 1.5 - 1.5 * t)
                   for a, _ in around(count)) if t else ''


def waves(t, x, y, wide, high):
    """Two rings that run outward, one behind the other."""
    return each(2, lambda n: ring(x, y, wide * (.4 + .6 * ((t + .5 * n) % 1)), high * (.4 + .6 * ((t + .5 * n) % 1)), 6,
                                  1 - (t + .5 * n) % 1))


def stele(t):
    """A blank stone falls from the sky, and everybody looks down."""
    fall, shock = since(t, .2, .3) ** 2, since(t, .5, .5)
    stone = group(at(0, -270 * (1 - fall)), leaving(t) if t > .2 else 0,
                  shape('M-44 92V-78Q-44-112 0-112Q44-112 44-78V92z', '#8a8494'), patch('M-32 84V-74Q-32-100 0-100V84z', '#b4aebc'),
                  shape('M-66 92H66V112H-66z', '#6a6474'))
    dust = each(2, lambda n: ring(0, 104, 60 + 70 * out(shock) + 20 * n, 14 + 12 * out(shock), 7 - 2 * n, 1 - shock)) if shock else ''
    return light(0, 84, 130, .8 * hold(shock)) + stone + dust + sparks(shock, 0, 80, 120, 60, 9)


def suns(t):
    """Nine suns, and an arrow for each of them."""
    def one(n):
        x, y, struck, gone = -104 + 26 * n, -40 - 56 * sin(pi * n / 8), since(t, .2 + .06 * n, .14), since(t, .34 + .06 * n, .3)
        if struck == 1:
            ember = shape('M-9-8L6-10L11 4L0 11L-11 5z', '#5a3a34', at(x, y + 190 * gone ** 2, 200 * gone), 1.6 - 1.6 * gone, 4)
            return (spikes(x, y, 26 * (1 - gone) + 6, 7, hold(gone)) if gone < .5 else '') + ember
        rays = each(8, lambda k: patch('M-4 17L0 28L4 17z', '#ffb020', at(x, y, 45 * k + 90 * t)))
        return rays + dot(x, y, 17, '#e8501a') + dot(x, y, 12, '#ffe060') + (dart(x, y + 90 * (1 - struck), 80, 6, -90) if struck else '')
    return light(0, -10, 128, .6 * (1 - since(t, .25, .5))) + each(9, one)


def cauldrons(t):
    """The pot breaks, the boat sinks, and a halberd parts the river."""
    broken, sunk, split = since(t, .25, .45), since(t, .42, .45), since(t, .7, .3)
    pot = [('M0-30L-52-26Q-58 14-26 30L-8 8z', -70, -30), ('M0-30L52-26Q58 14 26 30L6 6z', 74, -36),
           ('M-26 30L-8 8L6 6L26 30Q0 38-26 30z', 4, 40)]
    shards = ''.join(shape(path, '#5a5a6a', at(-48 + x * out(broken), -50 + y * out(broken) + 90 * broken ** 2, x * broken), 1.5 - 1.5 * broken)
                     for path, x, y in pot)
    boat = group(at(56, 44 + 70 * sunk ** 2, 38 * sunk), 1.3 - 1.3 * sunk, shape('M-52-8H52L36 18H-36z', '#a8703a'),
                 shape('M-3-8V-66L34-20H3V-8z', '#f4ead0'))
    water = each(3, lambda n: line(f'M-124 {66 + 18 * n}q16-{9 + 4 * sin(8 * t + n):.0f} 31 0' + 't31 0' * 7,
                                   ('#9ad8ff', '#3a9ae8')[n % 2], 8, hold(t)))
    crash = spikes(-48, -44, 44 * out(broken * 3), 8, hold(broken * 1.6)) if 0 < broken < .6 else ''
    blow = (light(0, 0, 128, 1 - split) + shape('M0 128L-20-20L0-128L20-20z', 'var', '', hold(split)) +
            patch('M0 100L-8-16L0-100L8-16z', '#fffbe8', '', hold(split)))
    return shards + boat + water + crash + (blow if split else '')


def pen(t):
    """A brush turns over and over as it flies."""
    return (light(0, 0, 70, .6) + each(3, lambda n: dot(-30 - 24 * n, 14 * sin(9 * t + 2 * n), 8 - n, INK, .8 - .2 * n)) +
            group(at(0, 0, 720 * t), 1, shape('M-6-88H6V34H-6z', '#c88a3a'), shape('M-13 30H13L10 48H-10z', '#e8d8b0'),
                  shape('M-12 48H12Q18 74 0 108Q-18 74-12 48z', INK)))


def inkflower(t):
    """Ink bursts into a flower."""
    petal = f'M0 0C-34-30-26-84 0-{60 + 52 * out(t * 2):.0f}C26-84 34-30 0 0z'
    drops = ''.join(dot(cos(a) * 118 * out(t * 1.6), sin(a) * 118 * out(t * 1.6) + 30 * t * t, 9 - 7 * t, INK, hold(t)) for a, _ in around(9))
    return (light(0, 0, 124, .7 * hold(t)) + each(5, lambda n: patch(petal, INK, at(0, 0, 72 * n + 14 * t, out(t * 2.5)), hold(t))) + drops +
            spikes(0, 0, 18 + 10 * out(t * 3), 8, hold(t)))


def eastwind(t):
    """A fan points, and the wind brings fire."""
    turn, blown = -50 + 90 * out(since(t, .05, .3)), since(t, .25, .75)
    fan = group(at(-66, 64, turn), 1 - since(t, .55, .2),
                each(5, lambda n: shape('M0 0C-16-30-14-70 0-92C14-70 16-30 0 0z', '#f8f4e8', at(0, 0, -48 + 24 * n), 1, 4)),
                shape('M-4 0H4V34H-4z', '#c88a3a', '', 1, 4))

    def flame(n):
        x, size = -120 + 300 * blown - 34 * n, 1.1 + .35 * sin(14 * t + 2 * n)
        if not -110 < x < 124:
            return ''
        return (shape('M0 0C-26-6-30-38-8-62C-10-42 4-44 2-84C30-56 30-14 0 0z', '#ff6a1a', at(x, 98, 0, size, size + .2), hold(blown), 4) +
                patch('M0-4C-12-8-14-26-2-42C12-30 14-10 0-4z', '#ffe070', at(x, 98, 0, size), hold(blown)))
    wind = each(3, lambda n: line(f'M{-120 + 240 * blown:.0f} {-50 + 34 * n}q-40 14-80 0t-70 0', '#fff8e0', 6, .8 * hold(blown)))
    return light(0, 50, 128, .7 * hold(blown)) + wind + (each(7, flame) if blown else '') + fan


def flood(t):
    """Water comes through the mountain."""
    grown = out(t * 1.3)
    where = at(-70 + 90 * grown, 110 - 110 * grown, 0, .2 + .8 * grown)
    foam = each(7, lambda n: dot(50 * cos(n * 1.7), -60 + 26 * sin(n * 2.3 + 9 * t), 9 + 4 * (n % 3), '#fff'))
    return light(0, 30, 128, .6 * hold(t)) + group(
        where, hold(t), shape('M-142 110C-110 96-104-60-30-84C20-94 60-64 56-26C40-46 12-44 8-20C4 20 50 60 100 110z', 'var', '', 1, 6),
        patch('M-122 100C-96 80-86-36-26-58C-50 0-10 60 30 100z', '#9ad8ff'), foam)


def fivestones(t):
    """Five colours, one after the other; the last one closes the sky."""
    def one(n):
        fallen, down = since(t, .13 + .12 * n, .13), since(t, .26 + .12 * n, .35)
        x, colour = (-84, 60, -20, 92, 10)[n], ('#3a9ae8', '#e8503a', '#f2b62e', '#f8f4e8', '#4ab85c')[n]
        back = 1 - fallen
        stone = shape('M-26 4L-14-20L12-24L28-2L16 20L-12 22z', colour, at(x - 60 * back, 76 - 220 * back, 90 * fallen), leaving(t))
        trail = dart(x - 60 * back, 50 - 220 * back, 90, 9, 75, .8) if fallen < 1 else ''
        return stone + trail + (spikes(x, 82, 20 + 34 * out(down * 2), 8, hold(down * 1.4)) if 0 < down < .7 else '') if fallen else ''
    return light(0, 20, 128, .6 * hold(t)) + each(5, one)


def moon(t):
    """The moon falls into the cup; swords and lines spill out."""
    fallen, spilt = since(t, .05, .22) ** 2, since(t, .27, .73)
    face = dot(0, -110 + 130 * fallen, 37, INK) + dot(0, -110 + 130 * fallen, 32, '#fff6c8') if fallen < 1 else ''
    cup = shape('M-46-4H46Q40 44 14 50V70H30V82H-30V70H-14V50Q-40 44-46-4z', '#d8a03a', at(0, 30), leaving(t))
    blades = each(4, lambda n: bold_blade(26, 30 + 70 * out(spilt * 2), hold(since(spilt, .1 * n, .6)),
                                          f'rotate({-70 + 47 * n})translate(0 {-40 - 40 * spilt:.0f})') if spilt > .1 * n else '')
    return light(0, 0, 128, .7 * hold(t)) + face + blades + cup + sparks(spilt, 0, -20, 116, 96, 8)


def rampart(t):
    """A wall rises, piece by piece."""
    def piece(n):
        up = out(since(t, .1 * n, .3))
        return group(at(-88 + 44 * n, 100 + 90 * (1 - up)), min(up * 3, leaving(t)), shape('M-22 0V-62H-10V-76H10V-62H22V0z', '#b89a6a', '', 1, 4),
                     line('M-22-22H22M-22-42H22M-4 0V-22M10-22V-42M-8-42V-62', INK, 3, .6))
    return light(0, 60, 120, .6 * fade(t)) + each(5, piece)


def bronzedrum(t):
    """A drum of bronze, and the hills that answer."""
    beat = abs(sin(3 * pi * t))
    return (light(0, 30, 110, (.5 + .4 * beat) * leaving(t)) + waves(2.7 * t, 0, 20, 122, 64) +
            group(at(0, 6 - 6 * beat), min(t * 8, leaving(t)), shape('M-56 16Q-34 40-46 84H46Q34 40 56 16z', '#b8792a'),
                  shape('M-57 16A57 20 0 1 0 57 16A57 20 0 1 0-57 16z', '#f2c860'),
                  patch('M0 4L4 13L15 13L6 19L9 28L0 22L-9 28L-6 19L-15 13L-4 13z', '#b8792a')))


def dumplings(t):
    """The lid comes off, and there is enough for everybody."""
    steam = each(3, lambda n: line(f'M{-34 + 34 * n} {10 - 70 * ((t + n / 3) % 1):.0f}q12-14 0-28t0-28', '#fff', 9, .8 * fade((t + n / 3) % 1)))
    flying = each(4, lambda n: shape('M-22 8Q-18-14 0-14Q18-14 22 8Q0 16-22 8z', '#fff4dc',
                                     at((n - 1.5) * 52 * out(t * 1.5), 40 - 120 * sin(pi * min(1, t * 1.15)), (n - 1.5) * 40 * t), leaving(t), 4))
    return light(0, 20, 110, .7 * fade(t)) + steam + flying + shape('M-58 40H58Q52 92 22 96H-22Q-52 92-58 40z', '#5a5a6a', '', leaving(t))


def sinkingfish(t):
    """The water lights up, and the fish sink."""
    def fish(n):
        sunk = since(t, .12 * n, .7)
        where = at((-26, 20, -10)[n], -96 + 64 * n + 70 * sunk, -70 + 10 * n, 1.05 - .4 * sunk)
        return shape('M-40 0Q-14-24 18-4L38-20V20L18 6Q-14 24-40 0z', 'var', where, 1.5 - 1.5 * sunk, 4)
    return light(0, 0, 124, .8 * hold(t)) + each(3, lambda n: waves(1.6 * t + n / 3, 0, 90 * (n - 1), 90, 30)) + each(3, fish)


FEATS = {look.__name__: look for look in (stele, suns, cauldrons, pen, inkflower, eastwind, flood, fivestones, moon, rampart, bronzedrum, dumplings,
                                          sinkingfish)}
