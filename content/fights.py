"""Tables of skills, states and effects, and the lines that are spoken around fights."""
import world

STATES = {row['key']: row for row in world.rows('skills') if row['kind'] == 'buff'}
# Health changes that come without a state of their own.
CHANGES = {4: ('扣血', 2), 10000: ('回血', 1), 10002: ('流血', 2)}
TALENT = 1
EACH_ROUND = dict(huichun=10000, zhuoshao=10002, liuxue=10002, zhongdu=10002)
# Talents say their names when they begin to work: before the one's own act, after it, after a death that he caused,
# after a friend's.
TELLS = dict(turn=3, late=3, full=3, hit=3, low=5, kill=12, fall=13)
FLIES, FLIGHT = 5, .22  # seconds
FEATS = 20101  # the first of the effects that tell a story of their own
HOLDS = {'10008': .5}  # seconds: nobody falls before the stroke that killed at once has been seen
SIZE = {8: 2, 2: 1.5, 4: 1.5}  # of effects on a side, a row and a column


def movement(row): return int(row['movement']) if row['kind'] in ('normal', 'rage') else 0


def active():
    return [row for row in world.rows('skills') if row['kind'] in ('normal', 'rage')]


def skills():
    return [dict(skillId=world.skills()[row['key']], name=row['name'], remark=row['text'], movement=movement(row),
                 injureTimepoint=row['hits'] or '0', hualiLevel=int(row['cutin']), imgId=world.skills()[row['key']],
                 resId=0)
            for row in world.rows('skills') if row['kind'] != 'buff']


def states():
    found = [dict(effectId=number, type=kind, remark=name, name=name) for number, (name, kind) in CHANGES.items()]
    found.append(dict(effectId=TALENT, type=1, remark='天赋起了作用。', name='天赋'))
    return found + [dict(effectId=effect, type=1 if STATES[key]['side'] == 'good' else 2, remark=STATES[key]['text'],
                         name=STATES[key]['name']) for key, effect in world.states().items()]


def caused(row):
    """The states that a skill causes: key, on whom, chance in per cent, rounds."""
    return [(key, whom, int(chance), int(rounds))
            for key, whom, chance, rounds in (text.split(',') for text in row['sets'].split('|') if ',' in text)]


def skill_effects():
    """Each skill has its own, for the numbers and texts fly up when it hits."""
    loops, found = looks(), []

    def effect(number, skill, kind, words, shows, trigger, loop=0):
        found.append(dict(skillEffectId=number, skillId=skill, effectId=kind, textName=words, textId=words,
                          showText=shows, triggerType=trigger, imgId=loop, showIcons=int(loop > 0)))
    for row in world.rows('skills'):
        if row['kind'] == 'buff':
            continue
        skill = world.skills()[row['key']]
        if row['power'] != '0':
            effect(world.skill_effect(skill, 0), skill, 4 if row['side'] == 'foe' else 10000, '', 2, 999)
        if row['when'] in TELLS:
            effect(world.skill_effect(skill, 0), skill, TALENT, row['name'], 1, TELLS[row['when']])
        for place, (key, *_) in enumerate(caused(row), 1):
            heals = key == 'huixue'
            effect(world.skill_effect(skill, place), skill, 10000 if heals else world.states()[key],
                   STATES[key]['name'], 3 if heals else 1, 2 if row['when'] == 'start' else 999, loops.get(key, 0))
    # What lasts changes health when a round begins.
    calm = world.skills()['shuidexiang']
    for key, kind in EACH_ROUND.items():
        effect(world.states()[key], calm, kind, '', 2, 2)
    return found


def looks():
    """Effects of fights by their names."""
    return {row['name']: int(row['id']) for row in world.rows('effects') if row['table'] == 'fight'}


def skill_steps():
    """What is seen of a skill. An effect is at its height when its hit lands, and what flies arrives then. A feat plays
    once for all hits. A second look plays on each whom it meets."""
    number, found = looks(), []
    for row in active():
        hits = [float(hit.split(':')[0]) for hit in row['hits'].split(',')]
        own, kind = row['side'] == 'own', int(row['prop'])
        look, *each = [number[name] for name in row['look'].split('|')]

        def step(effect, prop, begins, ends, **changes):
            # What turns towards its target shows there by itself; it is only kept from lying on its back.
            turns = changes.get('point', 0)
            turned = {} if own else dict(from_atk=dict(flip_x=0, flip_y=0),
                                         from_def=dict(flip_x=1 - turns, flip_y=turns))
            begins = max(0, begins)
            found.append(dict(skillId=world.skills()[row['key']], effect_id=effect, prop=prop, delay=round(begins, 2),
                              duration=round(ends - begins, 2), **turned, **changes))
        if kind == FLIES:
            for hit in hits:
                step(look, FLIES, hit - FLIGHT, hit, point=1, sound='', scale=.9)
                step(each[0], 1, hit - .04, hit + .32, scale=.9)
        elif look >= FEATS:
            step(look, 3 if own else kind, hits[0] - .45, hits[-1] + .45, scale=1.5 if own else SIZE[kind])
            for effect in each:
                step(effect, 1, hits[0] - .2, hits[0] + .7, scale=1.1)
        elif own:
            step(look, kind, hits[0] - .2, hits[0] + .7, scale=1.1)
        else:
            # Three at once are enough.
            for hit in hits if len(hits) < 4 else [hits[0], hits[len(hits) // 2], hits[-1]]:
                step(look, kind, hit - .12, hit + (.43 if kind == 8 else .28),
                     scale=SIZE.get(kind, 1.35 if row['kind'] == 'rage' else 1))
    return found


def skill_times():
    """In a column, who stands behind is hit a little later."""
    deep = {world.skills()[row['key']]: row['hits'].count(',') + 1 for row in active() if row['target'] == 'column'}
    return [{key: row[key] for key in ('skillId', 'name', 'movement', 'hualiLevel', 'injureTimepoint')}
            | dict(injureTimeInterval=[.08] * deep.get(row['skillId'], 0)) for row in skills()]


def effects(table):
    def rows():
        found = []
        for row in world.rows('effects'):
            if row['table'] != table:
                continue
            frames = int(row['frames'])
            found.append(dict(
                effect_id=int(row['id']), comment=row['name'], frame_count=frames, particle=int(frames == 0),
                offset_x=int(row['x']), offset_y=int(row['y']), flip_x=0, flip_y=0, sound=row['sound'],
                duration=float(row['seconds'] or round(.04 * frames, 2)), duration_consume=HOLDS.get(row['id'], 0),
                scale=float(row['scale']), speed=1, delay=0))
        return found
    return rows


def story():
    found = []
    for row in world.rows('story'):
        number = -9999 if row['stage'] == 'demo' else world.wave(row['stage'], int(row['wave']))
        user = row['speaker'] == 'user'
        line = dict(forcesId=number, timePoint=0 if row['when'] == 'before' else 10, times=1,
                    heroId=0 if user else world.characters()[row['speaker']], name=row['name'] + '：',
                    say=' '.join(row['text']), **{'from': int(row['side'] == 'right')})
        if user:
            line['isUser'] = 1
        found.append(line)
    return found


TABLES = {'system_skill': skills, 'system_effect': states, 'skill_effect_list': skill_effects}
CLIENT = {'SkillTable': skill_times, 'SkillLinkTable': skill_steps, 'ForcesStory': story,
          'fight_effect': effects('fight'), 'ui_effect': effects('ui')}
