"""How numbers grow. Everything that is balanced is balanced here."""
import math

TOP_LEVEL = 60
STAR, QUALITY = 1.15, 1.18  # what one more is worth

UPGRADE_LEVEL = [5, 10, 15, 20, 25, 30, 36, 43, 50]  # of a hero, for each next quality

# Of a white hero with one star, by career: attack, defence, each career its own work.
LIFE = [520, 900, 480, 560, 540]
ATTACK = [104, 62, 84, 66, 72]
DEFENCE = [32, 54, 26, 34, 32]
# Ratings in thousandths: hit, dodge, crit, parry.
RATINGS = [(60, 40, 120, 30), (30, 20, 30, 150), (80, 50, 80, 30), (60, 80, 60, 40), (40, 60, 40, 50)]


def player_exp(level):
    """In all, where the level starts; each takes a little longer than the one before."""
    return sum(level_exp(n) for n in range(1, level))


def level_exp(level):
    """From some level on, old stages soon teach nothing: only those who get on in the campaign rise further."""
    return round((40 + 22 * level ** 1.75) * 1.07 ** max(0, level - 15))


def hero_exp(level): return sum(round(30 + 14 * n ** 1.8) for n in range(1, level))


def hero_stats(career, star, quality):
    factor = STAR ** (star - 1) * QUALITY ** quality
    hit, dodge, crit, parry = (value + 4 * quality for value in RATINGS[career])
    return dict(life=round(LIFE[career] * factor), attack=round(ATTACK[career] * factor),
                defense=round(DEFENCE[career] * factor), physicalDefense=hit, dodge=dodge, crit=crit, parry=parry)


def piece_stats(slot, star, quality):
    factor = 1.3 ** (star - 1) * 1.25 ** quality
    return dict(life=round(60 * factor) if slot == 3 else 0, attack=round(14 * factor) if slot == 1 else 0,
                defense=round(8 * factor) if slot == 2 else 0)


# Ratings are thousandths: whatever adds to them stays small beside what heroes bring.
NODE = {'att': 6, 'def': 3, 'life': 30}  # of advancement, in its first rank; all others 1
MERIDIAN = {'att': 8, 'def': 4, 'life': 45}
GEM = {1: 20, 2: 12, 3: 90}  # attack, defence, life at the first level
GEM_RATING = [3, 5, 8, 12, 17, 24]


def node_value(stat, rank): return NODE.get(stat, 1) * rank ** 1.4
def meridian_value(stat, place, level): return MERIDIAN.get(stat, 1) * level * (place + 2) // 3
def gem_value(kind, level): return GEM[kind] * 2 ** (level - 1) if kind in GEM else GEM_RATING[level - 1]
def sockets(quality): return min(4, quality)


# What it costs to grow. A full team can pay it from the campaign up to level 10; later it needs all that a day offers.
def hero_level_price(level): return dict(copper=30 + 10 * level + 2 * beyond(level) ** 2, souls=1 + level // 8)
def piece_level_copper(level): return 10 + 5 * level + beyond(level // 2) ** 2  # they reach twice his level
def beyond(level): return max(0, level - 15)  # from there on days bring more and more copper
def node_copper(rank): return 200 * rank
def refine_price(level): return dict(refineCrystals=1 + level // 2, refineCopper=100 * (level + 1))
def piece_quality_copper(quality, star): return 50 * (quality + 1) * star


def victories(level):
    """So many at that level lead to the next one. Later chapters take a little more than their own stages: what is won
    on the way for heroes and pieces brings the rest."""
    return 2 if level < 12 else 2.5


def stage_reward(level, waves):
    """Copper, experience and martial souls of one victory."""
    return {2: 300 + 90 * level, 5: math.ceil(level_exp(level) / victories(level)), 10: 3 + level // 3 * waves}


NIGHT_MATERIALS = 3  # of each kind that a stage by night drops: a team wears eighteen pieces


# How much harder the masters of some chapters are than others: each asks for something that has just opened, and falls
# within a day or two to those who have it. Two who only stand at a door hold nobody up for longer than their masters.
WALLS = {'migong.10': 1.75, 'zhanglin.10': 1.08, 'yanmen.10': .9, 'digong.1': .92, 'digong.3': .94,
         'digong.10': 1.05, 'gaixia.10': 1, 'kongbai.10': 1.12,
         'ye_yanmen.5': 1, 'ye_digong.5': .85, 'ye_gaixia.5': .95, 'ye_kongbai.5': .8}


# Wounds stay from one wave of a stage to the next, so the first one is there to be cut through.
FIRST_WAVE = .45


# The same for the five stages of a resource dungeon, beside the campaign at the level that opens it.
DUNGEON_STAGES = [.6, .64, .68, .72, .76]


def fighters(level):
    """How many heroes a player of that level leads."""
    return 1 if level < 5 else min(6, 2 + (level - 5) // 5)


def enemy(level, star, wall, leads, count):
    """Quality and strength in per cent of one of so many who wait in a stage of that level.

    The first chapters fall to anyone who goes on; the last ones ask for all that makes heroes stronger."""
    quality = sum(level >= needed for needed in UPGRADE_LEVEL)
    outfit = 1 + .0105 * level  # what pieces, gems and lit nodes make of those who come
    hardness = (.44 + .015 * level) * outfit * wall * (1.25 if leads else 1)
    # A great name counts only a little more than those whom players have by then.
    usual = 1 + level / 15
    return quality, round(100 * hardness * min(1, fighters(level) / count) / STAR ** (.8 * (star - usual)))
