"""Light, wind and ink: the frames of all animated effects, drawn by formula.

A look is a function of t, which runs from 0 to 1 over the frames. It returns SVG shapes in a square from -128 to 128;
"g" fills with a soft light of the effect's colour. Looks that loop end where they began."""
from math import cos, pi, sin

import world
from feats import FEATS
from strokes import (INK, around, blade, bold_blade, dart, dust, fade, framed, hold, light, out, outlined, ray, ring,
                     shape, spikes, star)
from templates import layered, mix


def burst(t):
    """A white flash, rays of all lengths that fly out of it, and sparks that fall."""
    gone = (1 - t) ** 1.4
    rays = ''.join(ray(a, 16 * out(t) + 40 * t, (44 + 26 * (n % 3)) * (.55 + .45 * out(t * 2)), 9 * gone + 1,
                       1.6 * gone)
                   for a, n in around(15))
    flying = ''.join(star(cos(a + .3) * 108 * out(t), sin(a + .3) * 108 * out(t) + 30 * t * t, 1.3 - t, 1.6 - 1.6 * t,
                          90 * t)
                     for a, n in around(6))
    return (light(0, 0, 56 + 64 * out(t), .9 * gone) +
            ring(0, 0, 104 * out(t), 104 * out(t), 7 * gone, .6 * gone, '#fff8e0') + rays +
            light(0, 0, 70 * gone, 2 - 2.6 * t) + flying)


def ring_look(t):
    return light(0, 0, 80, .9 - t) + ring(
        0, 0, 30 + 70 * out(t), 40 + 80 * out(t), 16 * (1 - t) + 1, 1.2 - t, '#fff') + ''.join(
        star(cos(a) * 100 * out(t), sin(a) * 100 * out(t), 1.3 - t, 1.3 - 1.3 * t) for a, n in around(5))


def slash(t):
    reach = out(t * 1.6)
    return blade(50, 30 + 92 * reach, fade(t), f'translate(-6 18)rotate({-50 + 24 * t:.1f})') + ''.join(
        star(-70 + 150 * reach - n * 22, 60 - 130 * reach + n * 26, .9 - .1 * n, fade(t, .2), 60 * t) for n in range(4))


def streak(t):
    return ''.join(dart(-90 + 190 * ((t * 1.2 + n * .13) % 1), -34 + 17 * n, 110, 4 + n % 2, 0, .9 - .1 * n)
                   for n in range(5))


def heal(t):
    leaf = 'M0 12C-12 4-9-10 0-16C9-10 12 4 0 12z'

    def flying(n):
        at = (t + n / 6) % 1
        return (f'<path d="{leaf}" fill="var" stroke="#f4ffe0" stroke-width="1.5" opacity="{fade(at):.2f}" '
                f'transform="translate({70 * cos(n * 2.4):.1f} {90 - 190 * at:.1f})'
                f'rotate({40 * sin(t * 6 + n):.0f})scale(1.2)"/>')

    return (light(0, 20, 110, .7 * fade(t)) + ''.join(map(flying, range(6))) +
            ring(0, 96, 90 * out(t), 22 * out(t), 5, fade(t)))


def aura(t):
    rays = ''.join(dart(-84 + 28 * n, 100 - 150 * out((t + n * .1) % 1), 90, 6, -90, fade((t + n * .1) % 1))
                   for n in range(7))
    return (light(0, 40, 105, .7 * fade(t)) + rays + ring(0, 98, 100, 24, 6, fade(t)) +
            ring(0, 98, 60 + 50 * t, 14 + 12 * t, 3, fade(t), '#fff'))


# These last as long as the state: they loop.
def rise(t):
    return ''.join(star(62 * sin(n * 2.1), 100 - 190 * ((t + n / 7) % 1), .5 + .5 * (n % 2), fade((t + n / 7) % 1)) +
                   light(62 * sin(n * 2.1), 104 - 190 * ((t + n / 7) % 1), 15, fade((t + n / 7) % 1))
                   for n in range(7))


def fall(t):
    drop = 'M0-14C8-2 9 8 0 11C-9 8-8-2 0-14z'

    def falling(n):
        at = (t + n / 6) % 1
        return (f'<path d="{drop}" fill="var" opacity="{fade(at):.2f}" transform="translate({66 * sin(n * 2.6):.1f} '
                f'{-80 + 170 * at:.1f})"/>')

    return ''.join(map(falling, range(6)))


def orbit(t):
    def flying(angle):
        near = sin(angle)
        return star(92 * cos(angle), 30 * near + 30, 1.1 + .5 * near, .75 + .25 * near)

    return ''.join(flying(a + 2 * pi * t) for a, n in around(4)) + ring(0, 30, 92, 30, 3, .5)


def bubble(t):
    """Its light lies along the rim: the face within stays clear."""
    swell = 1 + .03 * sin(2 * pi * t)
    rim = ''.join(ring(0, 0, (96 - deep) * swell, (108 - deep) * swell, wide, dim)
                  for deep, wide, dim in ((0, 5, .85), (6, 12, .3), (14, 22, .16)))
    glint = ('<path d="M-74-46Q-58-82-26-94M-81-28L-80-32" fill="none" stroke="#fff" stroke-width="7" '
             f'stroke-linecap="round" opacity=".75" transform="scale({swell:.3f})"/>')
    return rim + glint


def stars(t):
    flying = ''.join(star(60 * cos(a + 2 * pi * t), 16 * sin(a + 2 * pi * t) - 92, 1.4 + .4 * sin(a + 2 * pi * t), 1,
                          45)
                     for a, n in around(3))
    return flying + ring(0, -92, 60, 16, 3, .6)


def halo(t):
    beat, sway = .5 - .5 * cos(2 * pi * t), .6 * sin(2 * pi * t)
    return light(0, 0, 104 + 16 * beat, .45 + .4 * beat) + ''.join(
        star(96 * cos(a + sway), 96 * sin(a + sway), .7 + .5 * abs(sin(pi * t + n)), .9) for a, n in around(5))


def shine(t):
    at, first, second = -150 + 300 * t, fade(t, .35), fade(t, .1, .7)
    return (f'<ellipse rx="128" ry="128" fill="url(#g)" opacity="{.9 * fade(t):.2f}" '
            f'transform="translate({at:.1f} 0)rotate(14)scale(.17 .95)"/>' +
            star(70, -64, 2.6 * first, first, 90 * t) + star(-60, 50, 1.8 * second, second))


def disc(t):
    turning = ''.join(f'<path d="M0-8L70 0L0 8z" fill="url(#g)" '
                      f'transform="rotate({a * 180 / pi + 60 * t:.1f})translate(44 0)"/>'
                      for a, n in around(6))
    return (f'<g transform="translate(0 40)scale(1 .36)">{light(0, 0, 122, .7)}{ring(0, 0, 104, 104, 6, .9)}'
            f'{ring(0, 0, 76, 76, 3, .7)}{turning}</g>')


def tap(t):
    """The fingertip stands a little to the right of what it points at, the hand below."""
    beat = out(t)
    hand = ('M-8 8V-46C-8-60 14-60 14-46V-8L46 0C58 4 60 14 56 28L44 66H2L-30 24C-38 12-22 2-14 12z')
    press = 10 * sin(pi * min(1, 2 * t))
    return ('<g transform="translate(-31 26)">' +
            ring(4, -52, 16 + 50 * beat, 16 + 50 * beat, 8 * (1 - t) + 1, 1.2 - 1.2 * t, '#ffd868') +
            light(4, -52, 40, .8 - .8 * t) +
            f'<path d="{hand}" fill="#fffdf4" stroke="#2a1714" stroke-width="5" stroke-linejoin="round" '
            f'transform="translate({press:.1f} {press + 4:.1f})"/></g>')


def brush(t):
    """A circle that a full brush writes in one go: its hairs run dry one after the other, and it splashes. It stays."""
    written, hairs = 5.9 * out(t), ''

    def arc(radius, start, end, width):
        end = min(end, written)
        if end <= start:
            return ''
        x, y = radius * cos(1.9 + start), radius * sin(1.9 + start)
        return (f'<path d="M{x:.1f} {y:.1f}A{radius:.1f} {radius:.1f} 0 {int(end - start > pi)} 1 '
                f'{radius * cos(1.9 + end):.1f} {radius * sin(1.9 + end):.1f}" stroke-width="{width:.1f}"/>')

    for hair in range(17):
        radius, dry = 76 + 1.7 * hair, 4.2 + 1.1 * sin(hair * 2.7)
        hairs += arc(radius, .12 * abs(sin(hair * 1.9)), dry, 2.6)
        hairs += arc(radius, dry + .1 + .06 * (hair % 3), dry + .5 + .5 * abs(sin(hair * 3.1)), 1.7)
    drops = ''.join(f'<circle cx="{r * cos(a):.1f}" cy="{r * sin(a):.1f}" r="{size}" fill="var"/>'
                    for a, r, size in ((1.7, 108, 4), (1.55, 116, 2), (2.1, 112, 2.4), (.9, 111, 2), (1.35, 106, 1.6)))
    return (f'<g fill="none" stroke="var" stroke-linecap="round">{hairs}</g>'
            f'<g opacity="{min(1, 3 * t):.2f}">{drops}</g>')


PAGE = '春正月 两军战于野 斩首三千余级 余皆散走 史失其名'.split()


def writing(t):
    """What the old scribe copies, sign by sign, from the right to the left. It stays."""
    written, shapes, place = t / .94 * len(''.join(PAGE)), '', 0
    for column, words in enumerate(PAGE):
        for row, sign in enumerate(words):
            x, y, done = 90.5 - 32 * column, -46 + 21 * row, min(1, max(0, written - place))
            if done > 0:
                shapes += (f'<clipPath id="s{place}"><path d="M{x - 13} {y - 20}h26v{25 * done:.1f}h-26z"/></clipPath>'
                           f'<text x="{x}" y="{y}" clip-path="url(#s{place})" text-anchor="middle" '
                           f'font-family="LXGW WenKai" font-weight="bold" font-size="19" '
                           f'fill="var">{sign}</text>')
            if 0 < done < 1:
                shapes += (f'<g transform="translate({x + 4} {y - 18 + 20 * done:.1f})rotate(-62)">'
                           '<path d="M0 0L12-4H18V4H12z" fill="#140a10"/>'
                           '<path d="M17-4H74V4H17z" fill="#c89a5a" stroke="#2a1714" stroke-width="1.6"/></g>')
            place += 1
    return shapes


def flame(t):
    """Tongues that sway and stretch, each with a brighter one inside."""
    outer = 'M0 4C-32-12-26-56-4-118C0-80 36-56 26-18C22-4 12 4 0 4z'
    inner = 'M0 4C-17-4-15-32-2-66C2-44 19-32 14-10C12 0 6 4 0 4z'

    def tongue(n, y, size):
        sway = sin(2 * pi * t + n * 2)
        return (f'<g transform="translate({-96 + 32 * n} {y})skewX({5 * sway:.1f})'
                f'scale({size * (.95 + .08 * sway):.2f} {size * (1 + .22 * sin(2 * pi * t + n * 1.7)):.2f})">'
                f'<path d="{outer}" fill="var" stroke="{INK}" stroke-width="3" stroke-opacity=".5"/>'
                f'<path d="{inner}" fill="#ffe27a"/><path d="{inner}" fill="#fffbe0" '
                'transform="translate(0 3)scale(.5)"/></g>')

    return (light(0, 60, 120, .7) + ''.join(tongue(n, 104, .72) for n in (1, 3, 5)) +
            ''.join(tongue(n, 112, .92) for n in (0, 2, 4, 6)))


def blaze(t):
    """A fire in a bowl breathes: light on the ground, bright tongues, sparks that rise. White, so that each fire can
    tint its own."""
    beat = .5 - .5 * cos(2 * pi * t)
    lick = 'M0 6C-13 0-17-12-12-24C-9-34-1-44 1-66C9-48 17-34 15-16C14-4 8 4 0 6z'

    def tongue(n):
        sway = sin(2 * pi * t + n * 2.1)
        return (f'<path d="{lick}" fill="#fff" opacity="{.5 + .16 * sway:.2f}" '
                f'transform="translate({-17 + 17 * n} {20 - 5 * (n % 2)})'
                f'skewX({7 * sway:.1f})scale({.7 + .3 * (n % 2):.1f} '
                f'{.62 + .34 * (n % 2) + .2 * sin(2 * pi * t + n * 1.3):.2f})"/>')

    def spark(n):
        at = (t + n / 8) % 1
        x, y = 34 * sin(n * 2.6) + 9 * sin(2 * pi * at + n), 10 - 132 * at
        return light(x, y, 12, fade(at)) + light(x, y, 5, 2 * fade(at))

    pool = f'<ellipse cy="80" rx="{104 + 10 * beat:.1f}" ry="22" fill="url(#g)" opacity="{.42 + .16 * beat:.2f}"/>'
    return ''.join([pool, light(0, -10, 104 + 14 * beat, .08 + .1 * beat), *map(tongue, range(3)),
                    *map(spark, range(8))])


def blur(t):
    return ''.join(f'<path d="M{-96 + 32 * n} -120V120" stroke="#fff" stroke-width="{6 + 4 * (n % 2)}" '
                   f'stroke-dasharray="60 30" stroke-dashoffset="{-90 * t * (1 + n % 2):.1f}" '
                   'opacity=".4"/>' for n in range(7))


def crane(t):
    wing = 46 * sin(2 * pi * t)
    far = f'M-20 4Q-40 {-wing - 20:.1f} -78 {-wing * 1.6 - 6:.1f}Q-30 {-wing * .4 + 14:.1f} 10 14z'
    near = f'M4 4Q-14 {-wing * 1.2 - 18:.1f} -44 {-wing * 1.9 - 16:.1f}Q14 {-wing * .5:.1f} 30 8z'
    return (f'<g stroke="#2a1714" stroke-width="5" stroke-linejoin="round"><path d="{far}" fill="#fff"/>'
            '<path d="M-70 12C-30-2 20-4 48 0C70-2 80-18 100-20L118-14L100-12C86-8 76 12 44 18C0 26-40 24-70 12z" '
            f'fill="#fff"/><path d="M-70 12L-108 20L-72 24z" fill="#2a1714"/><path d="{near}" fill="#f4f4f4"/></g>'
            '<circle cx="99" cy="-19" r="7" fill="#c8281c"/>')


def hammer(t):
    """Raised slowly, down at once upon the anvil, and a spark."""
    angle = 66 * out(t / .6) if t < .6 else 66 * (1 - min(1, (t - .6) / .1))
    spark = burst((t - .7) / .3) if t > .7 else ''
    anvil = ('M-120 58Q-84 56-62 52H82V68Q58 72 44 84Q36 94 44 104H66V122H-50V104H-28'
             'Q-20 94-30 84Q-46 76-84 76Q-110 74-120 58z')
    return (f'<path d="{anvil}" fill="#5c6470" stroke="{INK}" stroke-width="6" stroke-linejoin="round"/>'
            '<path d="M-106 61Q-78 62-60 58H78" fill="none" stroke="#c9d2da" stroke-width="5" stroke-linecap="round"/>'
            f'<g transform="translate(112 8)rotate({angle:.0f})">'
            f'<path d="M-104-7H12V7H-104z" fill="#9a6236" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/>'
            f'<path d="M-138-30H-92V40H-138z" fill="#c9d2da" stroke="{INK}" stroke-width="6" stroke-linejoin="round"/>'
            '<path d="M-130-22V32" stroke="#fff" stroke-width="6" opacity=".7"/></g>'
            f'<g transform="translate(-4 50)scale(.62)">{spark}</g>')


def tapring(t):
    return (ring(0, 0, 30 + 80 * out(t), 30 + 80 * out(t), 14 * (1 - t) + 1, 1.2 - 1.2 * t) +
            light(0, 0, 60 * (1 - t), .9 - t))


def glimmer(t):
    beat = .5 - .5 * cos(2 * pi * t)
    return light(0, 10, 122, .16 + .14 * beat) + ''.join(
        star(70 * sin(n * 2.1), 96 - 170 * ((t + n / 6) % 1), .9 + .5 * (n % 2), fade((t + n / 6) % 1), 45 * t)
        for n in range(6))


# Blows: drawn as boldly as the fighters, since they last a quarter of a second.
def sparks(x, y, across, up, t, hit, turn, falls=0):
    """Stars that leave the place of a hit."""
    return ''.join(star(x + cos(a) * across * out(hit), y + sin(a) * up * out(hit) + falls * t * t, 1.6 - t,
                        1.6 - 1.6 * t, turn * t)
                   for a, n in around(7))


def cut(t):
    reach, hit = out(t * 2.2), max(0, t - .15)
    return (light(0, 0, 118, .75 * hold(t)) +
            bold_blade(52, 34 + 88 * reach, hold(t), f'translate(-4 26)rotate({-62 + 40 * reach:.1f})') +
            (spikes(22, 20, 12 + 30 * out(hit * 3), 7, hold(min(1, hit * 1.5))) if hit else '') +
            sparks(0, 0, 112, 112, t, hit * 1.4, 90, falls=26))


def thrust(t):
    """A long slim head that stops where it hits; two lines of wind beside it."""
    at, hit = -74 + 130 * out(t * 2.4), max(0, t - .18)
    place = f'translate({at:.1f} 0)'
    wind = ''.join(f'<path d="M{at - 150:.1f} {y}H{at - 20:.1f}" stroke="#fffbe8" stroke-width="4" '
                   f'stroke-linecap="round" stroke-dasharray="70 18 26 200" '
                   f'opacity="{.8 * hold(t):.2f}"/>' for y in (-24, 24))
    return (light(30, 0, 100, .6 * hold(t)) + wind +
            (spikes(58, 0, 16 + 44 * out(hit * 3), 8, hold(min(1, hit * 1.5))) if hit else '') +
            outlined('M70 0Q36-17 0-13L8-4.500L-156-2V2L8 4.500L0 13Q36 17 70 0z', place, hold(t), 4.5) +
            f'<path d="M56 0Q34-8 12-7L20 0L12 7Q34 8 56 0z" transform="{place}" fill="#fffbe8" '
            f'opacity="{hold(t):.2f}"/>' +
            sparks(58, 0, 60, 100, t, hit * 1.5, 60))


def quake(t):
    """The ground breaks open, and rock shoots up."""
    def rock(n):
        up = out((t - .05 * abs(n - 3)) * 3.4) * min(1, 3.2 - 3.2 * t)
        high = (52, 84, 70, 118, 88, 66, 48)[n]
        return shape(f'M-17 0L-{9 + n % 3} {-high * .7:.0f}L-2-{high}L8 {-high * .62:.0f}L18 0z',
                     ('#a08a6a', '#8a7458')[n % 2],
                     f'translate({-99 + 33 * n} 104)rotate({-14 + 4.600 * n:.0f})scale(1 {max(.01, up):.2f})',
                     hold(t) if t > .3 else min(1, t * 9))

    def stone(n):
        x = cos(pi * (n + .5) / 8) * 116 * out(t * 1.6)
        y = 86 - sin(pi * (n + .5) / 8) * 150 * out(t * 1.8) + 120 * t * t
        return shape('M-9-6L4-10L11 2L2 10L-10 6z', '#a08a6a',
                     f'translate({x:.1f} {y:.1f})rotate({200 * t + 50 * n:.0f})scale({.8 + .3 * (n % 2)})',
                     min(1, 2.4 - 2.4 * t))
    cracks = ('<path d="M0 0L-26-8L-44 4L-74-6L-116 6L-74 8L-46 18L-22 8zM0 0L24-10L46 2L78-8L118 4L78 10L48 16L20 8z" '
              f'transform="translate(0 100)scale({out(t * 3):.2f} 1.1)" fill="{INK}" stroke="var" stroke-width="3" '
              f'opacity="{min(1, 2.4 - 2.4 * t):.2f}"/>')
    return (light(0, 70, 126, .9 * hold(t)) + cracks + ''.join(map(rock, (0, 6, 1, 5, 2, 4, 3))) +
            dust(t * 1.1, 0, 106, 112) + ''.join(map(stone, range(8))))


def downfall(t):
    """Dust, where somebody has come down."""
    return (dust(.04 + .95 * t, 0, 104, 96) +
            ring(0, 108, 60 + 60 * out(t), 12 + 10 * out(t), 4 * (1 - t), .8 - .8 * t, '#f4e8d0'))


def arrow(t):
    """One shaft of light with a tail."""
    wave = 5 * sin(12 * t)
    tail = ''.join(dart(-20 - 16 * n, (n - 1) * 9 + wave * (n % 2), 84 - 12 * n, 7 - n, 0, .8 - .2 * n)
                   for n in range(3))
    return (light(56, 0, 60, .8) + tail +
            outlined('M116 0L58-17L68-6H-40L-56-15H-74L-60 0L-74 15H-56L-40 6H68L58 17z', '', 1) +
            '<path d="M102 0L74-7V-3H-30V3H74V7z" fill="#fffbe8"/>')


def sweep(t):
    """A wave as tall as three who stand in a row."""
    at = -80 + 120 * out(t * 1.8)
    return (light(at, 0, 124, .7 * hold(t)) +
            bold_blade(30, 118, .5 * hold(t), f'translate({at - 40:.1f} 0)rotate(90)') +
            bold_blade(40, 122, hold(t), f'translate({at:.1f} 0)rotate(90)') +
            ''.join(star(at + 66 * out(t) + 8 * (n % 3), -100 + 40 * n, 1.5 - t, 1.6 - 1.6 * t, 80 * t)
                    for n in range(6)))


def column(t):
    """A lance through who stands in front and who stands behind him."""
    at = -50 + 90 * out(t * 2)
    struck = ''.join(spikes(x, 0, 10 + 30 * out((t - since) * 3), 7, hold(min(1, (t - since) * 1.4)))
                     for x, since in ((-48, .1), (52, .25)) if t > since)
    return (light(at, 0, 120, .6 * hold(t)) + ''.join(dart(at - 10, y, 170, 7, 0, hold(t)) for y in (-22, 22)) +
            struck + outlined('M84 0L30-26L40-9L-110-5V5L40 9L30 26z', f'translate({at:.1f} 0)', hold(t)) +
            f'<path d="M66 0L42-12L48-4L-80 0L48 4L42 12z" transform="translate({at:.1f} 0)" fill="#fffbe8" '
            f'opacity="{hold(t):.2f}"/>')


def rain(t):
    """Shafts of light from above, each with its splash."""
    def shaft(n):
        x, y, fallen = -104 + 23 * ((n * 7) % 10), 40 + 68 * ((n * 3) % 5) / 4, t * 3.2 + .15 - .12 * n
        if fallen <= 0:
            return ''
        if fallen < 1:
            left = 1 - fallen
            place = f'translate({x + 60 * left:.1f} {y - 250 * left:.1f})rotate(13)'
            return (dart(x + 60 * left, y - 250 * left, 120, 9, 103, .9) +
                    outlined('M0 14L-7-8L-2-5V-46H2V-5L7-8z', place, 1, 2.5) +
                    f'<path d="M0 9L-3-4H3z" fill="#fffbe8" transform="{place}"/>')
        gone = min(1, (fallen - 1) * 1.7)
        return (ring(x, y + 8, 10 + 30 * out(gone), 3 + 9 * out(gone), 4 * (1 - gone), 1 - gone, '#fff8e0') +
                burst_of_light(x, y, gone))

    def burst_of_light(x, y, gone):
        return light(x, y, 34 * (1 - gone) + 8, 1 - gone) + ''.join(
            star(x + cos(a) * 30 * out(gone), y - abs(sin(a)) * 34 * out(gone), 1.1 - gone, 1 - gone)
            for a, _ in around(5))
    return light(0, 40, 126, .55 * hold(t)) + ''.join(map(shaft, range(10)))


LOOKS = {name: look for name, look in globals().items()
         if callable(look) and getattr(look, '__module__', '') == __name__}
LOOKS['ring'] = ring_look
LOOKS |= {wide.__name__: framed(wide) for wide in (quake, rain, sweep, column)}


def motes():
    """Single bits that fly in swarms, white so that a swarm can tint them."""
    shapes = dict(paper='<path d="M-8-5L7-7L9 5L-7 7z" fill="#fff"/>',
                  ash='<path d="M-5-2L0-6L6-1L3 5L-4 4z" fill="#fff"/>',
                  ribbon='<path d="M-12-6Q-4-14 2-4T14-2" fill="none" stroke="#fff" stroke-width="5" '
                         'stroke-linecap="round"/>',
                  spark='<circle r="14" fill="url(#g)"/>')
    for name, shape in shapes.items():
        yield f'particles/{name}.png', (
            '<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32" viewBox="-16 -16 32 32"><radialGradient '
            'id="g"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>'
            f'</radialGradient>{shape}</svg>')


def frames(row, looks=LOOKS):
    colour, size, count = row['colour'], int(row['size']), int(row['frames'])
    for frame in range(count):
        shapes = looks[row['look']](frame / count).replace('"var"', f'"{colour}"')
        yield (f'<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="-128 -128 256 256">'
               f'<defs><radialGradient id="g"><stop offset="0" stop-color="#fff"/>'
               f'<stop offset=".35" stop-color="{mix(colour, "#ffffff", 45)}"/>'
               f'<stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient><linearGradient id="l">'
               f'<stop offset="0" stop-color="{colour}" stop-opacity="0"/><stop offset=".7" stop-color="{colour}"/>'
               f'<stop offset="1" stop-color="#fffbe8"/></linearGradient></defs>{shapes}</svg>')


def every():
    yield from motes()
    for row in world.rows('effects'):
        folder = row['table'] if row['table'] == 'frame_anim' else f'drawable/{row["table"]}_effect'
        drawn = list(frames(row, LOOKS | FEATS))
        for number, svg in enumerate(drawn, 1):
            yield f'{folder}/{row["id"]}/{number:02}.png', svg
        # The burst of a new level is loaded ahead, as one texture.
        if folder == 'drawable/ui_effect' and row['id'] == '22':
            yield f'{folder}/ui_effect_22.png', layered(1020, 1020, [
                (svg, 204 * (place % 5), 204 * (place // 5), 204, 204) for place, svg in enumerate(drawn)])
