"""What effects are put together from: lights, blades and solid shapes, and how they come and go.

Colours: "var" is the effect's own, "url(#g)" a soft light of it, "url(#l)" a streak of it."""
from math import cos, pi, sin

INK = '#2a1714'


def light(x, y, radius, opacity=1.0):
    return (f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{max(0, radius):.1f}" fill="url(#g)" '
            f'opacity="{max(0, min(1, opacity)):.2f}"/>')


def star(x, y, size, opacity=1.0, turn=0):
    return (f'<path d="M0-10L2-2L10 0L2 2L0 10L-2 2L-10 0L-2-2z" fill="#fffbe4" '
            f'opacity="{max(0, min(1, opacity)):.2f}" '
            f'transform="translate({x:.1f} {y:.1f})rotate({turn:.0f})scale({max(0, size):.2f})"/>')


def blade(width, length, opacity, transform):
    """A sickle of light, white at its edge."""
    bow = f'M{-length} 0Q0 {-width * 2.6:.1f} {length} 0Q0 {-width * 1.5:.1f} {-length} 0z'
    core = (f'M{-length * .8:.1f} {-width * .25:.1f}Q0 {-width * 2.45:.1f} {length * .8:.1f} {-width * .25:.1f}'
            f'Q0 {-width * 2:.1f} {-length * .8:.1f} {-width * .25:.1f}z')
    return (f'<g transform="{transform}" opacity="{max(0, min(1, opacity)):.2f}"><path d="{bow}" fill="var"/>'
            f'<path d="{core}" fill="#fffbe8"/></g>')


def dart(x, y, length, width, angle, opacity=1.0):
    return (f'<path d="M0 0L{-length * .3:.1f} {-width}L{-length} 0L{-length * .3:.1f} {width}z" fill="url(#l)" '
            f'opacity="{max(0, min(1, opacity)):.2f}" transform="translate({x:.1f} {y:.1f})rotate({angle:.0f})"/>')


def ring(x, y, rx, ry, width, opacity=1.0, colour='var'):
    return (f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="{max(0, rx):.1f}" ry="{max(0, ry):.1f}" fill="none" '
            f'stroke="{colour}" stroke-width="{max(0, width):.1f}" opacity="{max(0, min(1, opacity)):.2f}"/>')


def fade(t, start=0.0, end=1.0):
    """Up within the first fifth, down over the rest."""
    at = (t - start) / (end - start)
    return 0 if at < 0 or at > 1 else min(1, at * 5, (1 - at) * 1.6)


def out(t): return 1 - (1 - min(1, max(0, t))) ** 3


def around(count): return [(2 * pi * n / count, n) for n in range(count)]


def ray(angle, start, length, width, opacity):
    """A soft streak of light that leaves the middle."""
    return (f'<ellipse cx="{start + length / 2:.1f}" rx="{length / 2:.1f}" ry="{max(0, width):.1f}" fill="url(#g)" '
            f'opacity="{max(0, min(1, opacity)):.2f}" transform="rotate({angle * 180 / pi:.1f})"/>')


def hold(t):
    """Full for the first 60 per cent, then gone quickly."""
    return 0 if t < 0 or t > 1 else min(1, t * 8, (1 - t) * 2.5)


def outlined(path, transform, opacity, width=5):
    return (f'<path d="{path}" transform="{transform}" fill="var" stroke="{INK}" stroke-width="{width}" '
            f'stroke-linejoin="round" opacity="{max(0, min(1, opacity)):.2f}"/>')


def bold_blade(width, length, opacity, transform):
    bow = f'M{-length} 0Q0 {-width * 3.4:.1f} {length} 0Q0 {-width * 1.1:.1f} {-length} 0z'
    core = (f'M{-length * .82:.1f} {-width * .3:.1f}Q0 {-width * 3.1:.1f} {length * .82:.1f} {-width * .3:.1f}'
            f'Q0 {-width * 1.7:.1f} {-length * .82:.1f} {-width * .3:.1f}z')
    return (outlined(bow, transform, opacity) +
            f'<path d="{core}" transform="{transform}" fill="#fffbe8" opacity="{max(0, min(1, opacity)):.2f}"/>')


def spikes(x, y, radius, count, opacity):
    """Where it hits."""
    reaches = [(pi * n / count, radius * (.42 if n % 2 else 1)) for n in range(2 * count)]
    points = ' '.join(f'{x + cos(angle) * reach:.1f},{y + sin(angle) * reach:.1f}' for angle, reach in reaches)
    return (f'<polygon points="{points}" fill="#fffbe8" stroke="var" stroke-width="7" stroke-linejoin="round" '
            f'opacity="{max(0, min(1, opacity)):.2f}"/>')


def shape(path, fill, where='', opacity=1.0, width=3):
    """A solid thing: lit from above, like the fighters, and with an outline as thin as theirs."""
    return (f'<g transform="{where}" opacity="{max(0, min(1, opacity)):.2f}"><path d="{path}" fill="{fill}" '
            f'stroke="{INK}" stroke-width="{width}" stroke-linejoin="round"/><path d="{path}" fill="url(#lit)"/></g>')


def dust(t, x, y, wide):
    """Clouds that roll away from where something heavy has come down."""
    if not 0 < t < 1:
        return ''
    return ''.join(f'<circle cx="{x + (n - 3.5) / 3.5 * wide * out(t):.1f}" cy="{y - 14 * out(t) * (n % 3):.1f}" '
                   f'r="{(13 + 5 * (n % 3)) * (.6 + .6 * out(t)):.1f}" fill="{("#d8c8a8", "#b8a484")[n % 2]}" '
                   f'opacity="{.85 * (1 - t):.2f}"/>'
                   for n in range(8))


def framed(look):
    """What reaches the edge of its picture fades there."""
    ends = ''.join(f'<stop stop-color="#fff" {at}/>' for at in (
        'offset="0" stop-opacity="0"', 'offset=".07"', 'offset=".93"', 'offset="1" stop-opacity="0"'))
    stencil = ('<mask id="{0}" maskUnits="userSpaceOnUse" x="-128" y="-128" width="256" height="256">'
               '<path d="M-128-128H128V128H-128z" fill="url(#{0}s)"/></mask>')
    defs = ('<defs><linearGradient id="lit" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity=".5"/>'
            '<stop offset=".4" stop-color="#fff" stop-opacity="0"/><stop offset=".6" stop-color="#200818" '
            f'stop-opacity="0"/><stop offset="1" stop-color="#200818" stop-opacity=".42"/></linearGradient>'
            f'<linearGradient id="acrosss">{ends}</linearGradient>{stencil.format("across")}</defs>')
    return lambda t: f'{defs}<g mask="url(#across)">{look(t)}</g>'
