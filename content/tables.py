#!/usr/bin/python3
"""Writes the static tables from the world's lines of text:  tables.py OUT

Each table is a function that gives its columns; growth and prices are formulas here, so that they can be balanced."""
import json
import pathlib
import sys

import world

TOP_LEVEL = 60


def literal(value):
    if isinstance(value, str):
        return "'" + value.replace('\\', '\\\\').replace("'", "\\'").replace('\n', '\\n') + "'"
    if isinstance(value, dict):
        return '{' + ','.join(f'{key}={literal(entry)}' for key, entry in value.items()) + '}'
    if isinstance(value, (list, tuple)):
        return '{' + ','.join(map(literal, value)) + '}'
    return f'{value:g}' if isinstance(value, float) else str(int(value))


def columns(rows):
    """Rows as a record of columns of equal length."""
    return {key: [row[key] for row in rows] for key in rows[0]}


def user_level_exp():
    def total(level):  # each level takes a little longer than the one before
        return sum(round(40 + 22 * n ** 1.75) for n in range(1, level))
    return columns([dict(userLevel=level, exp=total(level), battleNum=1 if level < 5 else min(6, 2 + (level - 5) // 5),
                         powerMax=100 + level, heroLevelMax=min(level, TOP_LEVEL)) for level in range(1, TOP_LEVEL + 2)])


def vip_levels():
    money = [0, 10, 100, 300, 500, 1000, 2000, 3000, 5000, 7000, 10000, 15000, 20000, 30000, 50000, 80000, 120000, 200000]
    return columns([dict(
        vipLevel=vip, needMoney=money[vip], buyPowerLimit=2 + vip, pkLimit=10 + vip // 2, pkBuyTimes=1 + vip,
        resetForcesTimesLimit=1 + vip // 2, expeditionResetTimes=1 + vip // 6, buyTreasureTimesLimit=5 + 3 * vip,
        openSweep=vip >= 1, openBattleSpeed=vip >= 3, manualSweepTimes=vip >= 4, openGoldUpgrade=vip >= 5,
        openGemBox=vip >= 6, pvpBattleSkip=vip >= 7) for vip in range(18)])


def words(kind):
    return [row for row in world.rows('words') if row['kind'] == kind]


def latest_news():
    return [dict(newsid=number, title=row['title'], detail=row['text']) for number, row in enumerate(words('news'), 1)]


def names():
    return [words('family_names')[0]['text'].split(), words('name_signs')[0]['text'].split()]


STATIC = {'userLevelExp': user_level_exp, 'systemVipLevel': vip_levels}
CLIENT = {'latestnews': latest_news, 'name': names}


def main():
    out = pathlib.Path(sys.argv[1])
    for folder, tables, write in (('static_data', STATIC, literal),
                                  ('static_data_client', CLIENT, lambda t: json.dumps(t, ensure_ascii=False))):
        (out / folder).mkdir(parents=True, exist_ok=True)
        for name, table in tables.items():
            (out / folder / f'{name}.json').write_text(write(table()), encoding='utf-8')


if __name__ == '__main__':
    main()
