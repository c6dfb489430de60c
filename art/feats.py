"""What great skills look like. Each tells its own story in about a second; its blow lands in the middle, or several do
from the first quarter to the last."""
from math import cos, pi, sin

from strokes import INK, around, bold_blade, dart, dust, fade, framed, hold, light, out, ring, shape, spikes, star


def at(x, y, turn=0, wide=1, tall=None):
    return f'translate({x:.1f} {y:.1f})rotate({turn:.0f})scale({wide:.2f} {wide if tall is None else tall:.2f})'


def seen(opacity): return f'opacity="{max(0, min(1, opacity)):.2f}"'


def patch(path, fill, where='', opacity=1.0):
    return f'<path d="{path}" transform="{where}" fill="{fill}" {seen(opacity)}/>'


def line(path, colour, width, opacity=1.0):
    return (f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" '
            f'{seen(opacity)}/>')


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
    fall, shock = since(t, .12, .34) ** 2, since(t, .46, .54)
    shadow = (f'<ellipse cx="0" cy="108" rx="{20 + 56 * fall:.0f}" ry="{5 + 9 * fall:.0f}" fill="{INK}" '
              f'opacity="{.5 * leaving(t):.2f}"/>')
    cracks = line('M-66 112L-88 106L-104 114M66 112L90 104L112 112M-30 114L-40 124M34 114L46 124', INK, 4,
                  1 - shock) if shock else ''
    stone = group(at(0, -270 * (1 - fall)), leaving(t) if t > .12 else 0,
                  shape('M-44 92V-78Q-44-112 0-112Q44-112 44-78V92z', '#8f88a0'),
                  patch('M-33 84V-74Q-33-100 0-100Q33-100 33-74V84z', '#a9a2ba'),
                  patch('M-33 84V-74Q-33-100 0-100V-94Q-25-94-25-72V84z', '#d8d2e4'),
                  patch('M10-90L22-78L14-60M-20 20L-10 34L-18 50', 'none'), shape('M-58 84H58L66 112H-66z', '#6f6880'),
                  patch('M-54 88H54L56 94H-56z', '#a9a2ba'))
    return (light(0, 64, 134, .9 * hold(shock)) + shadow + cracks + dust(shock, 0, 108, 104) + stone +
            (each(2, lambda n: ring(0, 106, 70 + 60 * out(shock) - 22 * n, 15 + 8 * out(shock), 5 - 2 * n, .9 - shock))
             if shock else '') +
            sparks(shock, 0, 60, 120, 80, 9))


def suns(t):
    """Nine suns, and an arrow for each of them."""
    def one(n):
        x, y = -104 + 26 * n, -40 - 56 * sin(pi * n / 8)
        struck, gone = since(t, .2 + .06 * n, .14), since(t, .34 + .06 * n, .3)
        if struck == 1:
            ember = shape('M-9-8L6-10L11 4L0 11L-11 5z', '#5a3a34', at(x, y + 190 * gone ** 2, 200 * gone),
                          1.6 - 1.6 * gone)
            smoke = each(3, lambda k: dot(x, y + 190 * gone ** 2 - 12 - 12 * k, 7 - 2 * k, '#4a3a3a', .7 - .8 * gone))
            return (spikes(x, y, 26 * (1 - gone) + 6, 7, hold(gone)) if gone < .5 else '') + smoke + ember
        rays = each(8, lambda k: patch('M-4 17L0 28L4 17z', '#ffb020', at(x, y, 45 * k + 90 * t)))
        return (light(x, y, 34, .7) + rays + dot(x, y, 17, '#e8501a') + dot(x, y, 14, '#ffb83a') +
                dot(x - 2, y - 3, 9, '#fff2a8') +
                (dart(x, y + 90 * (1 - struck), 80, 6, -90) if struck else ''))
    return light(0, -10, 128, .6 * (1 - since(t, .25, .5))) + each(9, one)


def river(t, top, height):
    """Water that runs by, with foam on its back."""
    def crest(n):
        x, y = -170 + 60 * ((1.6 * t + .5 * n) % 1), top + height * n / 3
        back = f'M{x:.0f} {y:.0f}' + 'q15-12 30 0t30 0' * 5
        return (patch(f'{back}V{top + height:.0f}H{x:.0f}z', ('#2f7fc8', '#3f9ae4', '#56b4f4')[n]) +
                line(back, '#e4f6ff', 3.5, .9))
    return each(3, crest)


def cauldrons(t):
    """The pot breaks, the boat sinks, and a halberd parts the river."""
    broken, sunk, split = since(t, .25, .45), since(t, .42, .45), since(t, .68, .32)
    parts = [('M-5-34H-40L-44-20Q-52 8-30 22L-8 10L-14-8z', -74, -30),
             ('M-5-34H40L44-20Q52 8 30 22L6 8L10-8z', 78, -36),
             ('M-30 22L-8 10L6 8L30 22L22 30L26 48H16L10 32H-10L-16 48H-26L-22 30z', 4, 44)]
    whole = group(at(-48, -50), 1, line('M-32-36V-50H-18V-36M32-36V-50H18V-36', INK, 9),
                  line('M-32-36V-50H-18V-36M32-36V-50H18V-36', '#b88a4a', 4),
                  shape('M-42-34H42L44-20Q52 8 30 22L26 48H16L10 32H-10L-16 48H-26L-30 22Q-52 8-44-20z', '#b07a3c'),
                  line('M-43-20H43M-34-11h9v7h-9zM-5-11h9v7h-9zM24-11h9v7h-9z', '#6a4218', 2.5))
    pot = whole if not broken else ''.join(
        shape(path, '#b07a3c', at(-48 + x * out(broken), -50 + y * out(broken) + 90 * broken ** 2, x * broken),
              1.5 - 1.5 * broken)
        for path, x, y in parts)
    boat = group(at(56, 46 + 62 * sunk ** 2, 4 * sin(9 * t) + 40 * sunk), 1.3 - 1.3 * sunk, line('M0-4V-74', INK, 8),
                 line('M0-4V-74', '#a8703a', 4),
                 shape('M5-72Q44-50 40-18H5z', '#f6ecd2'), line('M6-54H30M6-36H38', '#c8b48a', 2.5),
                 shape('M-56-8Q0 4 56-12L40 18H-38z', '#a8703a'),
                 line('M-46 2Q0 12 48 0', '#6a3e1a', 2.5))
    water = group('', hold(t) if t > .6 else min(1, 6 * t), river(t, 66, 60))
    crash = spikes(-48, -44, 44 * out(broken * 3), 8, hold(broken * 1.6)) if 0 < broken < .6 else ''
    drop = 1 - since(split, 0, .25) ** 2
    halberd = group(at(0, -200 * drop), hold(split), line('M0-128V40', INK, 13), line('M0-128V40', '#c83a2c', 7),
                    shape('M0 118L-13 66L-6 34H6L13 66z', '#e8f0f8'),
                    shape('M10 46Q44 34 52 66Q56 88 34 98Q42 74 10 74z', '#d0dce8'),
                    shape('M-24 30H24V42H-24z', '#e8b445'))
    walls = each(2, lambda n: shape('M8 110Q14 40 44-10Q40 44 62 76Q78 46 92 40Q84 90 104 116z', '#56b4f4',
                                    at(0, 0, 0, 1 - 2 * n, out(split * 2.5)), hold(split))) if split > .2 else ''
    blow = light(0, 40, 128, 1 - split) + walls + halberd + (sparks(split, 0, 60, 124, 110, 9) if split > .2 else '')
    return pot + boat + water + crash + (blow if split else '')


def pen(t):
    """A brush turns over and over as it flies."""
    return (light(0, 0, 70, .6) +
            each(3, lambda n: dot(-30 - 24 * n, 14 * sin(9 * t + 2 * n), 8 - n, INK, .8 - .2 * n)) +
            group(at(0, 0, 720 * t), 1, shape('M-6-88H6V34H-6z', '#c88a3a'), shape('M-13 30H13L10 48H-10z', '#e8d8b0'),
                  shape('M-12 48H12Q18 74 0 108Q-18 74-12 48z', INK), line('M0-88Q10-104 0-112', '#c83a2c', 4)))


def inkflower(t):
    """Ink bursts into a flower."""
    petal = f'M0 0C-34-30-26-84 0-{60 + 52 * out(t * 2):.0f}C26-84 34-30 0 0z'
    drops = ''.join(dot(cos(a) * 118 * out(t * 1.6), sin(a) * 118 * out(t * 1.6) + 30 * t * t, 9 - 7 * t, INK, hold(t))
                    for a, _ in around(9))
    veins = each(5, lambda n: patch(f'M0-10Q-5-40 0-{50 + 44 * out(t * 2):.0f}Q5-40 0-10z', 'var',
                                    at(0, 0, 72 * n + 14 * t, out(t * 2.5)), .8 * hold(t)))
    return (light(0, 0, 124, .8 * hold(t)) +
            each(5, lambda n: patch(petal, INK, at(0, 0, 72 * n + 14 * t, out(t * 2.5)), hold(t))) + veins + drops +
            spikes(0, 0, 18 + 10 * out(t * 3), 8, hold(t)))


def eastwind(t):
    """A fan points, and the wind brings fire."""
    turn, blown = -50 + 90 * out(since(t, .05, .3)), since(t, .25, .75)
    feather = 'M0 0C-15-30-15-74 0-94C15-74 15-30 0 0z'
    fan = group(at(-66, 64, turn), 1 - since(t, .55, .2),
                each(7, lambda n: shape(feather, '#f8f4e8', at(0, 0, -54 + 18 * n)) +
                     line('M0-20V-80', '#c8c0b0', 2).replace(
                    '<path', f'<path transform="rotate({-54 + 18 * n})"')),
                shape('M-9-18H9L6 6H-6z', '#c83a2c'), shape('M-4 4H4V42H-4z', '#c88a3a'),
                line('M0 42Q8 54 2 66', '#c83a2c', 4))

    def flame(n):
        x, size = -120 + 300 * blown - 34 * n, 1.1 + .35 * sin(14 * t + 2 * n)
        if not -110 < x < 124:
            return ''
        return (patch('M0 0C-30-6-34-42-10-68C-12-46 4-48 2-94C34-60 34-16 0 0z', '#e8401a',
                      at(x, 100, 0, size, size + .2), hold(blown)) +
                patch('M0 0C-23-6-26-34-7-54C-9-38 4-40 2-74C26-48 26-13 0 0z', '#ff8a24',
                      at(x, 100, 0, size, size + .2), hold(blown)) +
                patch('M0-2C-12-8-14-26-2-42C12-30 14-10 0-2z', '#ffe88a', at(x, 99, 0, size), hold(blown)))
    wind = each(4, lambda n: line(
        f'M{-150 + 260 * blown + 14 * (n % 2):.0f} {-76 + 32 * n}q40-14 80 0t60 4q18 4 16-10t-16-4',
        '#fffbe8', 5 - n % 2, .9 * hold(blown)))
    embers = each(9, lambda n: dot(-120 + 250 * ((blown + .11 * n) % 1), 70 - 150 * ((blown * 1.3 + .23 * n) % 1), 3.5,
                                   '#ffd060', hold(blown)))
    return light(0, 50, 128, .8 * hold(blown)) + wind + (each(8, flame) + embers if blown else '') + fan


def flood(t):
    """Water comes through the mountain."""
    grown = out(t * 1.3)
    where = at(-70 + 90 * grown, 110 - 110 * grown, 0, .2 + .8 * grown)
    body = 'M-142 110C-110 96-104-60-30-84C20-94 60-64 56-26C40-46 12-44 8-20C4 20 50 60 100 110z'
    foam = each(9, lambda n: dot(52 * cos(n * 1.7) + 4, -62 + 24 * sin(n * 2.3 + 9 * t), 8 + 4 * (n % 3), '#fff'))
    lines = line('M-112 96C-86 70-80-34-28-64M-84 100C-62 70-58-16-20-44M-50 102C-36 70-34 10-4-16'
                 'M-14 104C-14 74-6 50 10 34', '#e4f6ff', 4, .8)
    rocks = each(5, lambda n: shape('M-10-8L6-11L12 4L0 11L-11 6z', '#8a7a6a',
                                    at(-110 + 56 * n + 40 * t, 104 - 70 * abs(sin(3 * t + n)), 240 * t + 60 * n),
                                    hold(t)))
    return (light(0, 30, 128, .6 * hold(t)) +
            group(where, hold(t), shape(body, 'var', '', 1, 4),
                  patch('M-122 100C-96 80-86-36-26-58C-50 0-10 60 30 100z', '#7cc4ff'), lines, foam) +
            rocks + sparks(since(t, .2, .8), 30, -20, 110, 90, 9))


def fivestones(t):
    """Five colours, one after the other; the last one closes the sky."""
    def one(n):
        fallen, down = since(t, .13 + .12 * n, .13), since(t, .26 + .12 * n, .35)
        x, colour = (-84, 60, -20, 92, 10)[n], ('#3a9ae8', '#e8503a', '#f2b62e', '#e8e4f0', '#4ab85c')[n]
        back = 1 - fallen
        where = at(x - 60 * back, 76 - 220 * back, 90 * fallen)
        stone = (light(x - 60 * back, 76 - 220 * back, 50, .6 * leaving(t)) +
                 shape('M-26 4L-14-20L12-24L28-2L16 20L-12 22z', colour, where, leaving(t)) +
                 group(where, leaving(t), line('M-14-20L-4-4L12-24M-26 4L-4-4L28-2M-4-4L-12 22M-4-4L16 20', '#ffffff',
                                               2, .6)))
        trail = dart(x - 60 * back, 50 - 220 * back, 110, 12, 75, .9) if fallen < 1 else ''
        return trail + stone + (dust(down, x, 92, 40) +
                                spikes(x, 82, 20 + 34 * out(down * 2), 8, hold(down * 1.4)) if 0 < down < .7
                                else '') if fallen else ''
    return light(0, 20, 128, .6 * hold(t)) + each(5, one)


def moon(t):
    """The moon falls into the cup; swords and lines spill out."""
    fallen, spilt = since(t, .05, .22) ** 2, since(t, .27, .73)
    y = -92 + 104 * fallen
    face = (light(0, y, 74, .9) + dot(0, y, 35, INK) + dot(0, y, 32.5, '#fff6c8') + dot(-9, y - 8, 7, '#ecdca0') +
            dot(11, y + 6, 9, '#ecdca0') +
            dot(4, y - 17, 4, '#ecdca0')) if fallen < 1 else ''
    where = at(0, 30)
    cup = group(where, leaving(t), line('M40 2Q66 4 58 26Q50 40 32 34', INK, 11),
                line('M40 2Q66 4 58 26Q50 40 32 34', '#c8862c', 5),
                shape('M-24 44L-34 86H-24L-10 48zM24 44L34 86H24L10 48zM-5 48H5V84H-5z', '#b8762a'),
                shape('M-46-4H46Q44 46 0 50Q-44 46-46-4z', '#d8a03a'),
                line('M-42 14H42M-34 22h9v7h-9zM-5 22h9v7h-9zM24 22h9v7h-9z', '#8a5a1a', 2.5),
                f'<ellipse cx="0" cy="-4" rx="46" ry="10" fill="#8a3aa8" stroke="{INK}" stroke-width="3"/><ellipse '
                'cx="-6" cy="-6" rx="26" ry="4" fill="#e0b0ff"/>')
    blades = each(4, lambda n: bold_blade(26, 30 + 70 * out(spilt * 2), hold(since(spilt, .1 * n, .6)),
                                          f'rotate({-70 + 47 * n})translate(0 {-40 - 40 * spilt:.0f})')
                  if spilt > .1 * n else '')
    wine = each(9, lambda n: dot((n - 4) * 26 * out(spilt * 2),
                                 16 - (70 + 26 * (n * 5 % 4)) * sin(pi * min(1, spilt * (1.1 + .2 * (n % 3)))),
                                 5 + n % 3, '#c88af0', hold(spilt))) if spilt else ''
    return light(0, 0, 128, .7 * hold(t)) + face + blades + wine + cup + sparks(spilt, 0, -20, 116, 96, 8)


def rampart(t):
    """A wall rises, piece by piece."""
    def piece(n):
        up = out(since(t, .1 * n, .3))
        tower = n == 2
        top = ('M-24 0V-84H-12V-98H-5V-84H5V-98H12V-84H24V0z' if tower else
               'M-22 0V-56H-14V-68H-4V-56H4V-68H14V-56H22V0z')
        bricks = line('M-20-16H20M-20-32H20M-20-48H20M-8 0V-16M8-16V-32M-8-32V-48', '#7a5c34', 2, .8)
        flag = (line('M0-98V-126', INK, 4) +
                shape('M2-126L26-118L2-108z', '#d83a2c', at(0, 0, 3 * sin(12 * t)))) if tower else ''
        return group(at(-88 + 44 * n, 100 + 100 * (1 - up)), min(up * 3, leaving(t)), flag, shape(top, '#c8a874'),
                     bricks) + dust(since(t, .1 * n + .05, .4), -88 + 44 * n, 102, 26)
    return light(0, 60, 120, .6 * fade(t)) + each(5, piece)


def bronzedrum(t):
    """A drum of bronze, and the hills that answer."""
    beat = abs(sin(3 * pi * t))
    return (light(0, 30, 110, (.5 + .4 * beat) * leaving(t)) + waves(2.7 * t, 0, 20, 122, 64) +
            group(at(0, 6 - 6 * beat, 0, 1 + .04 * beat, 1 - .03 * beat), min(t * 8, leaving(t)),
                  shape('M-56 16Q-34 40-46 84Q0 98 46 84Q34 40 56 16z', '#b8792a'),
                  line('M-40 40Q0 54 40 40M-40 62Q0 76 40 62M-30 46l6 14l6-11l6 13l6-11l6 12l6-12l6 11l6-13l6 11l6-14',
                       '#7a4a16', 2.5),
                  shape('M-57 16A57 20 0 1 0 57 16A57 20 0 1 0-57 16z', '#f2c860'),
                  ring(0, 16, 44, 14, 2.5, 1, '#a8701e'),
                  patch('M0 4L4 13L15 13L6 19L9 28L0 22L-9 28L-6 19L-15 13L-4 13z', '#a8701e')) +
            each(4, lambda n: star((-70, -34, 40, 76)[n], -30 - 30 * ((3 * t + .25 * n) % 1), 1.4,
                                   (1 - (3 * t + .25 * n) % 1) * leaving(t))))


def dumplings(t):
    """The lid comes off, and there is enough for everybody."""
    steam = each(3, lambda n: line(f'M{-34 + 34 * n} {10 - 70 * ((t + n / 3) % 1):.0f}q12-14 0-28t0-28', '#fff', 9,
                                   .8 * fade((t + n / 3) % 1)))
    flying = each(5, lambda n: group(at((n - 2) * 46 * out(t * 1.5), 40 - 126 * sin(pi * min(1, t * 1.15)),
                                        (n - 2) * 30 * t), leaving(t),
                                     shape('M-22 8Q-20-14 0-14Q20-14 22 8Q0 17-22 8z', '#fff4dc'),
                                     line('M-14-5l4 6M-5-10l2 8M5-10l-2 8M14-5l-4 6', '#c8a878', 2)))
    pot = (shape('M-64 40Q-78 40-76 54Q-72 62-58 58zM64 40Q78 40 76 54Q72 62 58 58z', '#4a4a5a') +
           shape('M-60 40H60Q54 92 22 98H-22Q-54 92-60 40z', '#6a6a7e') +
           f'<ellipse cx="0" cy="40" rx="60" ry="10" fill="#f8ecd0" stroke="{INK}" stroke-width="3"/>')
    lid = group(at(-20 - 70 * out(t * 2), 26 - 70 * out(t * 2), -50 * out(t * 2)), 1 - since(t, .3, .3),
                shape('M-58 0Q0-44 58 0z', '#6a6a7e'), shape('M-7-22H7V-32H-7z', '#c88a3a'))
    return light(0, 20, 110, .7 * fade(t)) + steam + group('', leaving(t), pot) + flying + lid


def sinkingfish(t):
    """The water lights up, and the fish sink."""
    def fish(n):
        sunk = since(t, .12 * n, .7)
        where = at((-34, 26, -14)[n] + 8 * sin(8 * t + n), -96 + 64 * n + 70 * sunk,
                   -70 + 10 * n + 10 * sin(9 * t + 2 * n), 1.15 - .4 * sunk)
        return group(where, 1.5 - 1.5 * sunk, shape('M14-2Q26-22 48-20Q38 0 48 20Q26 18 14 2z', '#ffb070'),
                     shape('M-10-14Q4-30 18-12z', '#ffb070'),
                     shape('M-44 0Q-16-26 20-4V4Q-16 26-44 0z', '#ff8a4a'),
                     line('M-18-11Q-10 0-18 11M-6-9Q2 0-6 9M6-6Q12 0 6 6', '#fff0d8', 2.5),
                     dot(-30, -3, 4.5, '#fff'), dot(-31, -3, 2.4, INK))
    bubbles = each(8, lambda n: ring(-90 + 26 * n, 110 - 200 * ((t + .37 * n) % 1), 4 + n % 4, 4 + n % 4, 2, hold(t),
                                     '#e4f6ff'))
    return (light(0, 0, 124, .8 * hold(t)) + each(3, lambda n: waves(1.6 * t + n / 3, 0, 90 * (n - 1), 90, 30)) +
            bubbles + each(3, fish))


FEATS = {look.__name__: framed(look)
         for look in (stele, suns, cauldrons, pen, inkflower, eastwind, flood, fivestones, moon, rampart, bronzedrum,
                      dumplings, sinkingfish)}
