/*
 * Checks the filling of the card tables through their public calls: lookup by one or two keys,
 * defaults, merging of parameters and emptying. The tables and parameters are shared by the whole
 * module, so each test leaves them reset.
 */
import { afterEach, expect, test } from 'vitest';
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { CharacterConfig } from './cards.ts';
import { fillCardTables } from './fill.ts';
import { ChapterConfig } from './stages.ts';
import { unreadTables } from './tables-uncalled.ts';

// Filling with nothing empties the tables but only merges parameters, so these have to be dropped
// separately.
afterEach(() => {
  fillCardTables({});
  SystemConfig.data = undefined;
});

test('finds rows by their keys, keeps the live parameters, and empties the tables at the next filling', () => {
  SystemConfig.data = { AllResetTime: [5] };
  fillCardTables({
    CharacterConfig: [{ ID: 91001, Race: 2 }],
    ChapterConfig: [{ ID: 1, Difficulty: 2, Stages: [101] }],
    parameters: { CE_Ratios: [1, 2] },
  });
  // Rarity and Skills weren't in the row: omitted columns read as 0 or an empty list.
  expect(CharacterConfig.Get(91001)).toMatchObject({ Race: 2, Rarity: 0, Skills: [] });
  expect(ChapterConfig.Get(1, 2)?.Stages).toEqual([101]);
  expect(SystemConfig.data).toEqual({ AllResetTime: [5], CE_Ratios: [1, 2] });
  fillCardTables({});
  expect(CharacterConfig.rows()).toEqual([]);
});

test('tables that no code reads have their keys and columns', () => {
  expect(Object.keys(unreadTables)).toHaveLength(177);
  const magic = unreadTables.MagicCubeMapConfig!;
  magic.fill([{ MapID: 1, UniqueID: 2, StageID: 3 }]);
  expect(magic.Get(1, 2)).toMatchObject({ StageID: 3 });
});
