import { expect, test } from 'vitest';
import { checkTables } from '../../../../tools/content/table-check.ts';
import { tableRows } from '../../rows.ts';
import type { Tables } from '../../seed.ts';
import { skillRules } from './skills.ts';
import { stageRules } from './stages.ts';
import { textsMatchNumbers } from './words.ts';

/** The faults that the rules report after `change` has altered the tables. */
function breaches(change: (tables: Tables) => void): string {
  const tables = tableRows();
  change(tables);
  return checkTables(tables, [...stageRules, ...skillRules, textsMatchNumbers])
    .map(({ table, row, column, what }) => `${table} ${row} ${column}: ${what}`)
    .join('\n');
}

const wave = (stage: number, number: number) => stage * 100 + number;

test.each<[string, (tables: Tables) => void, string]>([
  [
    'a wave that is missing',
    ({ battleAnimalTable }) => delete battleAnimalTable[wave(1020, 4)],
    `${wave(1020, 5)} wave: leaves a gap`,
  ],
  [
    'a wave that begins before the one ahead of it',
    ({ battleAnimalTable }) => Object.assign(battleAnimalTable[wave(1020, 4)]!, { startFrame: 5 }),
    `${wave(1020, 4)} startFrame: never comes`,
  ],
  [
    'a row of another stage between the waves',
    ({ battleAnimalTable }) => Object.assign(battleAnimalTable[wave(1020, 4)]!, { battleId: 1030, wave: 1 }),
    `${wave(1020, 5)} battleId: stands apart`,
  ],
  [
    'bottles on the main road',
    ({ battleAnimalTable }) => Object.assign(battleAnimalTable[wave(1020, 4)]!, { animals: '50:2' }),
    `${wave(1020, 4)} animals: has bottles`,
  ],
  [
    'enemies in one file',
    ({ battleAnimalTable }) =>
      Object.assign(battleAnimalTable[wave(1020, 4)]!, { animals: '11:9:0,0.8,-0.7,-0.7' }),
    `${wave(1020, 4)} animals: lets enemies walk in each other`,
  ],
  [
    'a stage that is skipped',
    ({ battleInfoTable }) => Object.assign(battleInfoTable[1020]!, { nextId: 1040 }),
    '1020 nextId: skips a stage',
  ],
  [
    'three groups of traits',
    ({ type2ModeTabel }) => {
      for (const row of Object.values(type2ModeTabel)) if (row.type > 3) row.active = 0;
    },
    'fewer than four traits',
  ],
  [
    'an explosion that lets off the fireball that let it off',
    ({ skillTable }) =>
      skillTable[12130]!.overTriggerArr.push(11100) && skillTable[11100]!.hitTriggerArr.push(12130),
    '11100 type: lets itself off again',
  ],
  [
    'a beam without an end',
    ({ skillTable }) => Object.assign(skillTable[10150]!, { damageFrames: 0 }),
    '10150 damageFrames: never ends',
  ],
  [
    'a card for a row that nothing lets off',
    ({ skillSelectTable }) => skillSelectTable[10110002]!.toSkill.push('30230_damage_500_2'),
    '10110002 toSkill: does nothing',
  ],
  [
    'cards that are used up before the last pick',
    ({ skillSelectTable }) => {
      for (const card of Object.values(skillSelectTable)) card.counts = Math.min(card.counts, 1);
    },
    'may run out of skill cards',
  ],
  [
    'a card that promises more than it does',
    ({ skillSelectTable }) =>
      Object.assign(skillSelectTable[10150004]!, { toSkill: ['10150_bulletScale_200_2'] }),
    '10150004 content: says 30%',
  ],
  [
    'a skill that is slower than it says',
    ({ skillTable }) => Object.assign(skillTable[30260]!, { attackFrequency: 400 }),
    '30260 desc: says 8秒',
  ],
  ['a skill without its fifth level', ({ TableSkillUp }) => delete TableSkillUp[4], '5 level: leaves a gap'],
])('tells of %s', (_, change, what) => {
  expect(breaches(change)).toContain(what);
});
