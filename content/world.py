"""The world's lines of text with the numbers that the game knows them by. Tables and pictures are made from this."""
import csv
import functools
import pathlib

HERE = pathlib.Path(__file__).parent / 'world'


@functools.cache
def rows(name):
    """The lines of one file as dictionaries; "-" means nothing."""
    with open(HERE / f'{name}.tsv', encoding='utf-8', newline='') as file:
        lines = csv.DictReader(file, delimiter='\t', quoting=csv.QUOTE_NONE)
        return [{key: '' if value == '-' else value for key, value in line.items()} for line in lines]


@functools.cache
def numbered(name, first, step):
    return {row['key']: first + step * place for place, row in enumerate(rows(name), 1)}


# Each person and each piece takes ten numbers, one for every quality.
def characters(): return numbered('characters', 1000, 10)
def families(): return numbered('equipment', 20000, 10)
def hero_fragments(): return numbered('characters', 50001, 10)
def equipment_fragments(): return numbered('equipment', 52001, 10)


@functools.cache
def items():
    """Those that the code asks for by number keep it; the others follow from 12001, universal fragments from 59001."""
    found, own, pages = {}, 12001, 59001
    for row in rows('items'):
        if row['id']:
            found[row['key']] = int(row['id'])
        elif row['type'] == '5001':
            found[row['key']], pages = pages, pages + 1
        else:
            found[row['key']], own = own, own + 1
    return found


def gem(kind, level): return 11000 + 10 * (kind - 1) + level


def words(kind):
    return [row for row in rows('words') if row['kind'] == kind]


def named(kind, key):
    return next(row for row in words(kind) if row['key'] == str(key))


@functools.cache
def chapters():
    """Elite chapters stand apart from the others."""
    return {row['key']: int(row['n']) + (30000 if row['type'] == 'elite' else 0) for row in rows('chapters')}


@functools.cache
def chapter(key):
    return next(row for row in rows('chapters') if row['key'] == key)


@functools.cache
def stages():
    found = {}
    for row in rows('stages'):
        number, place = chapters()[row['chapter']], int(row['n'])
        found[row['key']] = 30000 + 10 * (number - 30000) + place if number > 30000 else 10 * (number - 1) + place
    return found


def ends_chapter(stage):
    """Whether its master waits there."""
    return int(stage['n']) == (5 if chapter(stage['chapter'])['type'] == 'elite' else 10)


def wave(stage, order):
    """The number of one wave of a stage."""
    number = stages()[stage]
    if number < 30000:
        return 100 + number
    count, place = divmod(number - 30001, 10)
    return 30000 + 100 * count + 2 * (place + 1) - 2 + order


@functools.cache
def skills():
    """Normal attacks, rage skills and talents have their own ranges: the game tells them apart by these."""
    first = {'normal': 10001, 'rage': 20001, 'talent': 30001}
    found = {}
    for row in rows('skills'):
        if row['kind'] in first:
            found[row['key']] = first[row['kind']]
            first[row['kind']] += 1
    return found


@functools.cache
def states():
    """What skills do to people for some rounds; the small numbers are changes of health."""
    return {row['key']: number
            for number, row in enumerate((row for row in rows('skills') if row['kind'] == 'buff'), 101)}


def skill_effect(skill, place):
    """What a skill does to one it meets: 0 changes health, from 1 on the states that it causes."""
    return 100 * skill + place


def used_for(use):
    return [row for row in rows('items') if row['use'] == use]


def places(keys):
    """Stages as a table's cell: name, chapter, stage."""
    by_key = {row['key']: row for row in rows('stages')}
    return '|'.join(f'{by_key[key]["name"]},{chapters()[by_key[key]["chapter"]]},{stages()[key]}'
                    for key in keys.split('|') if key)


def stages_that_drop(*things):
    return '|'.join(row['key'] for row in rows('stages') if set(things) & set(row['drops'].split('|')))


def thing(text):
    """"i:tongbi:5000" as type, number and count."""
    kind, key, *count = text.split(':')
    count = int(count[0]) if count else 1
    if kind == 'e':
        return 2001, families()[key], count
    if kind == 'f':
        return 5001, equipment_fragments()[key], count
    if kind == 'h':
        return 5001, hero_fragments()[key], count
    if kind == 'hero':
        return 3001, characters()[key], count
    row = next(row for row in rows('items') if row['key'] == key)
    number = items()[key]
    return number if row['type'] == 'currency' else int(row['type']), number, count


def things(text):
    """All that are named there, as a table's cell."""
    return '|'.join(','.join(map(str, thing(one))) for one in text.split('|') if one)


def text_of(thing):
    """What the line of an item or a piece says about it."""
    kind, key = thing.split(':')[:2]
    return next(row['text'] for row in rows('equipment' if kind == 'e' else 'items') if row['key'] == key)


def name_of(kind, number):
    if kind == 2001:
        return next(row['name'] for row in rows('equipment') if families()[row['key']] == number)
    if kind == 3001:
        return next(row['name'] for row in rows('characters') if characters()[row['key']] == number)
    for named, numbers in (('characters', hero_fragments()), ('equipment', equipment_fragments())):
        for row in rows(named):
            if kind == 5001 and numbers[row['key']] == number:
                return row['name'] + '碎片'
    return next(row['name'] for row in rows('items') if items()[row['key']] == number)
