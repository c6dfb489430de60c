#!/usr/bin/python3
"""Writes the static tables from the world's lines of text:  tables.py OUT

Each table is a function that gives its rows; how numbers grow stands in growth.py."""
import json
import pathlib
import sys

import campaign
import contests
import fights
import heroes
import players
import rules
import things
import world

BY_ROW = set(fights.TABLES)  # these are lists of records, all others records of columns


def literal(value):
    if isinstance(value, str):
        return "'" + value.replace('\\', '\\\\').replace("'", "\\'").replace('\n', '\\n') + "'"
    if isinstance(value, dict):
        return '{' + ','.join(f'{key}={literal(entry)}' for key, entry in value.items()) + '}'
    if isinstance(value, (list, tuple)):
        return '{' + ','.join(map(literal, value)) + '}'
    return f'{value:g}' if isinstance(value, float) else str(int(value))


def columns(rows):
    return {key: [row[key] for row in rows] for key in rows[0]}


def write(path, text):
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(text, encoding='utf-8')


def main():
    out = pathlib.Path(sys.argv[1])
    for room in (players, heroes, things, campaign, contests, fights):
        for name, rows in room.TABLES.items():
            write(out / 'static_data' / f'{name}.json', literal(rows() if name in BY_ROW else columns(rows())))
    for name, table in rules.TABLES.items():
        write(out / 'server_data' / f'{name}.json', json.dumps(table(), ensure_ascii=False))
    for room in (players, heroes, fights):
        for name, table in room.CLIENT.items():
            write(out / 'static_data_client' / f'{name}.json', json.dumps(table(), ensure_ascii=False))
    for model in [*world.characters().values(), 999901, 999902]:
        figure = dict(body='drawable/hero_bone/fighter.body', pictures=f'drawable/hero_bone/{model}/')
        write(out / 'drawable/hero_bone' / f'{model}.ExportJson', json.dumps(figure))
    # Who has no figure of his own.
    write(out / 'drawable/hero_bone/aokesi.ExportJson', json.dumps(figure))


if __name__ == '__main__':
    main()
