/*
 * Checks the card game's content rows in three ways: for skills that repeat each other, for faults
 * the row checkers must report, and for the text keys made from rows. The real rows are filled in
 * before the tests and replaced by an empty set afterwards. The checker tests bring small faulty
 * rows of their own, while the last test passes none and so relies on that filling.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SkillFunction, SkillType } from '../../../src/card-game/tables/enums/fights.ts';
import { fillCardTables } from '../../../src/card-game/tables/fill.ts';
import { wordsOfRows } from '../../../src/card-game/tables/names.ts';
import { checkCardRows, checkGroupColumns } from '../../../tools/content/check-card-rows.ts';
import { cast } from './cast.ts';
import { cardGameRows } from './index.ts';

beforeAll(() => fillCardTables(cardGameRows));
afterAll(() => fillCardTables({}));

// Builds a key for each skill and remembers which card had it first. A rage skill and an instinct
// differ in the key's first part, and instincts with different triggers differ too.
test('no two cards share targets, effects and trigger of a skill', () => {
  const seen = new Map<string, string>();
  for (const { name, rage, instinct } of Object.values(cast)) {
    // The holes skip the instinct's second entry and the first two entries of its nested list, so
    // that only the steps remain, as rage.slice(2) does for rage.
    const [trigger, , [, , ...steps]] = instinct;
    for (const [when, what] of [
      [SkillType.Rage, rage.slice(2)],
      [`instinct ${trigger}`, steps],
    ] as const) {
      // Compares targets, kinds of effects and buffs, but no amounts
      const how = JSON.stringify([
        when,
        what.map(
          (step) =>
            typeof step === 'object' && [
              step.target,
              step.effect.slice(0, step.effect[0] === SkillFunction.Buff ? 2 : 1),
            ],
        ),
      ]);
      // On a clash the message names the later card, and the value received is the earlier card's
      // name.
      expect(seen.get(how), name).toBeUndefined();
      seen.set(how, name);
    }
  }
});

// Each fault has its own row, and toEqual also fixes the order of the messages. The third stage
// lacks a difficulty, so its key reads 102/undefined. The cast to object gets the unknown icon
// column past the type check.
test('rows refer to existing rows and columns', () => {
  const problems = checkCardRows({
    StageConfig: [{ ID: 101, Difficulty: 1, BattleID: 7 }, { ID: 101, Difficulty: 1 }, { ID: 102 }],
    ItemConfig: [{ ID: 1, icon: 'coin' } as object],
  });
  expect(problems).toEqual([
    "StageConfig 101/1: BattleID 7 isn't in BattleConfig",
    'StageConfig 101/1 is there twice',
    'StageConfig 102/undefined has no Difficulty',
    'ItemConfig 1 has no column icon',
  ]);
});

// The same group number passes as a Drop, but inside a Stages array it brings two complaints, one
// for each list that must name the column.
test('columns with item groups must be checked, and count as sources of their items', () => {
  const ItemGroupConfig = [{ ID: 540001 }];
  const listed = { ItemGroupConfig, TrainingRoomStageConfig: [{ Drop: 540001 }] };
  expect(checkGroupColumns(listed)).toEqual([]);
  expect(checkGroupColumns({ ...listed, TrainingRoomConfig: [{ Stages: [540001] }] })).toEqual([
    expect.stringContaining("TrainingRoomConfig: Stages has item groups, and isn't in REFERENCES"),
    expect.stringContaining("TrainingRoomConfig: Stages has item groups, and isn't in sourceTables"),
  ]);
});

test('rows give texts their keys', () => {
  expect(wordsOfRows()).toMatchObject({
    item_name_91003: '赖床公主',
    chapter_name_2_1: '早饭港',
    stage_name_205_1: '老板娘掌勺',
    skill_name_9100303: '早餐送到床头',
    inborn_name_91003_1: '吵醒专家',
  });
});
