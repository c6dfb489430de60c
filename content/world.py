"""The world's lines of text with the numbers that the game knows them by. Tables and pictures are both made from this."""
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
