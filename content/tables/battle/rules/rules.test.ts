/*
 * Breaks the game's tables in one place per case and checks that the battle rules report it. Each
 * case alters the rows from `tableRows`, runs the stage, skill and text rules over them, and looks
 * for the expected message in the joined reports. The picture rule isn't among them.
 */
import { expect, test } from 'vitest';
import { checkTables } from '../../../../tools/content/table-check.ts';
import { tableRows } from '../../rows.ts';
import type { Tables } from '../../seed.ts';
import { skillRules } from './skills.ts';
import { stageRules } from './stages.ts';
import { textsMatchNumbers } from './words.ts';

/** The faults that the rules report after `change` has altered the tables. */
function faults(change: (tables: Tables) => void): string {
  // `change` has to alter these tables in place, as its return value is ignored.
  const tables = tableRows();
  change(tables);
  return checkTables(tables, [...stageRules, ...skillRules, textsMatchNumbers])
    .map(({ table, row, column, what }) => `${table} ${row} ${column}: ${what}`)
    .join('\n');
}

/**
 * Id of a wave's row: wave 4 of stage 1020 is 102004.
 */
const wave = (stage: number, number: number) => stage * 100 + number;

// Each case has a name, a change and a part of the expected report. In the explosion case, `push`
// returns the new length, so `&&` goes on to the second one and closes the circle 11100, 12130,
// 11100.
test.each<[string, (tables: Tables) => void, string]>([
  [
    'a missing wave',
    ({ battleAnimalTable }) => delete battleAnimalTable[wave(1020, 4)],
    `${wave(1020, 5)} wave: follows a missing wave`,
  ],
  [
    'a wave that starts before the previous one',
    ({ battleAnimalTable }) => Object.assign(battleAnimalTable[wave(1020, 4)]!, { startFrame: 5 }),
    `${wave(1020, 4)} startFrame: has to be after the previous wave`,
  ],
  [
    "a row of another stage between a stage's waves",
    ({ battleAnimalTable }) => Object.assign(battleAnimalTable[wave(1020, 4)]!, { battleId: 1030, wave: 1 }),
    `${wave(1020, 5)} battleId: is separated`,
  ],
  [
    'bottles in a main stage',
    ({ battleAnimalTable }) => Object.assign(battleAnimalTable[wave(1020, 4)]!, { animals: '50:2' }),
    `${wave(1020, 4)} animals: has bottles`,
  ],
  [
    'enemies at the same position',
    ({ battleAnimalTable }) =>
      Object.assign(battleAnimalTable[wave(1020, 4)]!, { animals: '11:9:0,0.8,-0.7,-0.7' }),
    `${wave(1020, 4)} animals: puts enemies too close together`,
  ],
  [
    'a skipped stage',
    ({ battleInfoTable }) => Object.assign(battleInfoTable[1020]!, { nextId: 1040 }),
    '1020 nextId: skips a stage',
  ],
  [
    'only three groups of traits',
    ({ type2ModeTabel }) => {
      // The rule counts the different types of active rows and needs four. It reports on row 0, so
      // the expected text names no row.
      for (const row of Object.values(type2ModeTabel)) if (row.type > 3) row.active = 0;
    },
    'fewer than four traits',
  ],
  [
    'an explosion that triggers the fireball from which it came',
    ({ skillTable }) =>
      skillTable[12130]!.overTriggerArr.push(11100) && skillTable[11100]!.hitTriggerArr.push(12130),
    '11100 type: triggers itself',
  ],
  [
    'a beam without a duration',
    ({ skillTable }) => Object.assign(skillTable[10150]!, { damageFrames: 0 }),
    '10150 damageFrames: never ends',
  ],
  [
    'a card for a skill that nothing triggers',
    ({ skillSelectTable }) => skillSelectTable[10110002]!.toSkill.push('30230_damage_500_2'),
    '10110002 toSkill: has no effect',
  ],
  [
    'too few cards for the last pick',
    ({ skillSelectTable }) => {
      // The rule leaves out the most frequent cards, one fewer than the pick offers. With single
      // cards, a pool of 23 leaves 20 for a pick of four, which isn't more than the 20 taken in an
      // abyss battle.
      for (const card of Object.values(skillSelectTable)) card.counts = Math.min(card.counts, 1);
    },
    'may run out of skill cards',
  ],
  [
    'a card whose text promises too much',
    ({ skillSelectTable }) =>
      Object.assign(skillSelectTable[10150004]!, { toSkill: ['10150_bulletScale_200_2'] }),
    '10150004 content: says 30%',
  ],
  [
    'a skill that is slower than its text',
    ({ skillTable }) => Object.assign(skillTable[30260]!, { attackFrequency: 400 }),
    '30260 desc: says 8秒',
  ],
  [
    'a missing level of a skill',
    ({ TableSkillUp }) => delete TableSkillUp[4],
    '5 level: follows a missing level',
  ],
])('reports %s', (_, change, what) => {
  // One change can break several rules, so other reports may stand beside the expected one.
  expect(faults(change)).toContain(what);
});
